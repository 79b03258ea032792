#pragma once

#include "platform/lattice/Sprite.h"

/// The box with a step's title, a picture if there is one, the text, and how it goes on where the text
/// doesn't say so. It is as high as these need.
class TutorialComponent : public lattice::Sprite {
public:
    TutorialComponent(std::string title, std::string text, double width,
                      lattice::DisplayObjectPtr content = nullptr, std::string way = "")
        : _title(std::move(title)), _text(std::move(text)), _way(std::move(way)), _width(width),
          _content(std::move(content)) {}

protected:
    void init() override;

private:
    void add(const lattice::DisplayObjectPtr& part, double x, double gap);

    std::string _title, _text, _way;
    double _width;
    lattice::DisplayObjectPtr _content;
    double _bottom = 0; // of the parts so far
};

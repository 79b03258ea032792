#pragma once

#include "platform/lattice/Sprite.h"

/// The box with a step's title, a picture if there is one, and the text. It is as high as these need.
class TutorialComponent : public lattice::Sprite {
public:
    TutorialComponent(std::string title, std::string text, double width,
                      lattice::DisplayObjectPtr content = nullptr)
        : _title(std::move(title)), _text(std::move(text)), _width(width), _content(std::move(content)) {}

protected:
    void init() override;

private:
    void add(const lattice::DisplayObjectPtr& part, double x, double gap);

    std::string _title, _text;
    double _width;
    lattice::DisplayObjectPtr _content;
    double _bottom = 0; // of the parts so far
};

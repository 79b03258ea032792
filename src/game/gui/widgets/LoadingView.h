#pragma once

#include "platform/lattice/Sprite.h"

/// A ring whose four quarters light up in turn, for as long as it is there.
class LoadingView : public lattice::Sprite {
public:
    LoadingView(double width, double height) : _width(width), _height(height) {}

protected:
    void init() override;

private:
    lattice::DisplayObjectPtr addPicture(const std::string& texture);

    double _width, _height;
};

#pragma once

#include "platform/lattice/Image.h"
#include "platform/lattice/Sprite.h"

/// The licensor's picture, then the maker's, above all else. It needs nothing but the program itself.
class SplashScreen : public lattice::Sprite {
public:
    /// Calls back when the maker's picture stands there. It stays until remove().
    SplashScreen(double screenWidth, double screenHeight, Callback<> onFinish)
        : _width(screenWidth), _height(screenHeight), _onFinish(std::move(onFinish)) {}

    /// Fades out and ends.
    void remove();

protected:
    void init() override;
    void onDispose() override;

private:
    void showMaker();
    lattice::ImagePtr addPicture(std::string_view bytes);

    double _width, _height;
    Callback<> _onFinish;
    std::vector<lattice::ImagePtr> _pictures;
};

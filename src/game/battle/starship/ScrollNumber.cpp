/*
 * Shows a number through a row of windows, each one digit tall, behind which a strip with the ten
 * digits scrolls. Both scrollTo and setValue end in show, which limits the value, places the row
 * and sets or rolls the windows. The windows must exist before a value is shown, so init builds
 * them first and then shows 0.
 */
#include "game/battle/starship/ScrollNumber.h"

#include "game/catalogue/BuiltinFiles.h"
#include "platform/lattice/Juggler.h"
#include "platform/lattice/Texture.h"
#include "platform/lattice/Tween.h"

#include <cmath>

namespace {

constexpr double SPEED = 1, DELAY_FACTOR = 10; // seconds of a roll; digits that start within a second

constexpr auto SCROLL_Y =
    tween::property<lattice::TiledImage, &lattice::TiledImage::scrollY, &lattice::TiledImage::setScrollY>(
        "scrollY");

}

void ScrollNumber::init() {
    Sprite::init();
    _strip = lattice::Texture::fromPicture(_isWhite ? BuiltinFiles::NumbersWhiteAsset
                                                    : BuiltinFiles::NumbersAsset);
    for (int digit = 0; digit < _maxDigits; ++digit) {
        const auto window = make<lattice::TiledImage>(_strip);
        window->setHeight(_strip->height() / 10);
        window->setX(_strip->width() * digit);
        addChild(window);
        _windows.push_back(window);
    }
    setValue(0);
}

void ScrollNumber::onDispose() {
    Sprite::onDispose();
    _strip->dispose();
}

void ScrollNumber::setInitialX(double x) {
    _initialX = x;
    show(_value, false);
}

void ScrollNumber::show(int value, bool isAnimated) {
    // Four digits allow 0 to 9999. The limit also keeps the digits from outnumbering the windows,
    // which hidden relies on.
    _value = std::clamp(value, 0, int(std::pow(10, _maxDigits)) - 1);
    const std::string digits = std::to_string(_value);
    const std::size_t hidden = _windows.size() - digits.size();
    // 42 in four windows hides two: the row moves 32 to the left for LEFT, so that the hidden ones
    // take no room, and 64 for RIGHT.
    setX(_initialX - DIGIT_WIDTH * double(_align == Align::LEFT ? hidden : _windows.size()));
    for (std::size_t i = 0; i < _windows.size(); ++i) {
        const auto& window = _windows[i];
        window->setVisible(i >= hidden);
        // A roll that is still under way would pull the window off its new place.
        lattice::juggler().removeTweens(window.get());
        const int digit = i < hidden ? 0 : digits[i - hidden] - '0';
        const double place = -(1 + digit * window->height());
        if (!isAnimated) {
            window->setScrollY(place);
            continue;
        }
        const auto roll = make<lattice::Tween>(window, SPEED, "easeOutElastic");
        // The last digit starts at once and those before it a tenth of a second apart: 0.3, 0.2,
        // 0.1 and 0 for four windows.
        roll->delay = double(_windows.size() - 1 - i) / DELAY_FACTOR;
        roll->animate(SCROLL_Y, place);
        lattice::juggler().add(roll);
    }
}

#pragma once

#include "platform/lattice/Sprite.h"
#include "platform/lattice/TiledImage.h"

/// A number whose digits roll like those of a counter. What has more digits than it stays at its highest.
class ScrollNumber : public lattice::Sprite {
public:
    enum class Align { LEFT, RIGHT };
    explicit ScrollNumber(int maxDigits = 4, Align align = Align::LEFT, bool isWhite = false)
        : _maxDigits(maxDigits), _align(align), _isWhite(isWhite) {}

    static constexpr double DIGIT_WIDTH = 16;

    int value() const { return _value; }
    void scrollTo(int value) { show(value, true); }
    void setValue(int value) { show(value, false); }
    /// Where the number starts or, when it stands to the right, ends.
    void setInitialX(double x);

protected:
    void init() override;
    void onDispose() override;

private:
    void show(int value, bool isAnimated);

    int _maxDigits;
    Align _align;
    bool _isWhite;
    int _value = 0;
    double _initialX = 0;
    lattice::TexturePtr _strip;                                 // the digits from top to bottom
    std::vector<std::shared_ptr<lattice::TiledImage>> _windows; // from left to right
};

/*
 * Lines up three copies of a picture and takes the width of one as the length of a round, so that
 * the end of a round looks like its beginning. init() has to run before way() and seconds() are of
 * use.
 */
#include "game/battle/starship/ImageLoop.h"

namespace {

constexpr double DOUBLED_SIZE = 814, FRAMES_PER_SECOND = 60;

}

void ImageLoop::init() {
    Sprite::init();
    // Tall stages show corners beyond the two that one round needs.
    const int first = _directionRTL ? -1 : -2;
    double width = 0;
    // Copies 800 wide stand at -800, 0 and 800 for a way to the left, and at -1600, -800 and 0 for
    // one to the right.
    for (int place = first; place < first + 3; ++place) {
        const auto copy = createCopy();
        width = copy->width();
        copy->setX(place * width);
        addChild(copy);
    }
    _way = _directionRTL ? -width : width;
}

double ImageLoop::seconds() const {
    // The way is negative to the left, hence the abs. 800 pixels at a speed of 2 take 800 / 120,
    // about 6.7 seconds.
    return std::abs(_way) / (_speed * FRAMES_PER_SECOND);
}

lattice::DisplayObjectPtr ImageLoop::createCopy() const {
    if (!_isDoubled) return make<lattice::Image>(_texture);
    const auto copy = make<lattice::Sprite>();
    for (const double y : {0.0, DOUBLED_SIZE}) {
        const auto picture = make<lattice::Image>(_texture);
        picture->setSize(DOUBLED_SIZE, DOUBLED_SIZE);
        picture->setY(y);
        copy->addChild(picture);
    }
    return copy;
}

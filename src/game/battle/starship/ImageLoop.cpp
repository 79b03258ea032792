#include "game/battle/starship/ImageLoop.h"

namespace {

constexpr double DOUBLED_SIZE = 814, FRAMES_PER_SECOND = 60;

}

void ImageLoop::init() {
    Sprite::init();
    const auto first = createCopy(), second = createCopy();
    const double width = first->width();
    first->setX(_directionRTL ? 0 : -width);
    second->setX(first->x() + width);
    addChild(first);
    addChild(second);
    _way = _directionRTL ? -width : width;
}

double ImageLoop::seconds() const {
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

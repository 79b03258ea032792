/*
 * Places a hand beside a rectangle and keeps it tapping towards it. The whole sprite is turned to
 * the direction, so the picture inside needs no turning of its own. The tapping starts with the
 * "addedToStage" event and takes the position at that moment as its point of contact, so the hand
 * has to be placed before it is added to the stage.
 */
#include "game/gui/tutorial/HandComponent.h"

#include "game/catalogue/VXAssetsManager.h"
#include "platform/lattice/Image.h"
#include "platform/tween/Tweening.h"

#include <numbers>

namespace {

constexpr double APPROACH = 5; // pixels
constexpr double APPROACH_SECONDS = 0.6, RETREAT_SECONDS = 0.25, PAUSE = 0.25;

}

std::shared_ptr<HandComponent> HandComponent::pointingAt(const Rectangle& place, int direction) {
    const auto hand = make<HandComponent>(direction);
    const Rectangle size = hand->contentBounds();
    const double middleX = place.x + place.width / 2, middleY = place.y + place.height / 2;
    // The hand stands on the side opposite to where it points: pointing east at a place with x
    // 100, a hand 80 wide gets x 60. Diagonal directions end in the default and take the place's
    // top left corner.
    switch (direction) {
    case DIRECTION_E:
        hand->setPosition(place.x - size.width / 2, middleY);
        break;
    case DIRECTION_S:
        hand->setPosition(middleX, place.y - size.height / 2);
        break;
    case DIRECTION_W:
        hand->setPosition(place.right() + size.width / 2, middleY);
        break;
    case DIRECTION_N:
        hand->setPosition(middleX, place.bottom() + size.height / 2);
        break;
    default:
        hand->setPosition(place.x, place.y);
    }
    return hand;
}

void HandComponent::init() {
    Sprite::init();
    setTouchable(false);
    const auto hand = make<lattice::Image>(VXAssetsManager::getTextureFromGui("hand"));
    hand->centerPivot();
    // Angles between 90 and 270 would turn the picture upside down, so it is mirrored first. At
    // exactly 90 or 270 it stays as it is.
    const bool wouldLieOnItsBack = _direction > DIRECTION_S && _direction < DIRECTION_N;
    if (wouldLieOnItsBack) hand->setScaleY(-1);
    addChild(hand);
    setRotation(_direction * std::numbers::pi / 180);
    addEventListener("addedToStage", this, &HandComponent::startTapping);
}

void HandComponent::startTapping() {
    const Point there{x(), y()};
    // Five pixels back against the direction: at 90 degrees the cosine is 0 and the sine 1, so the
    // hand starts 5 above its target.
    const Point back{there.x - APPROACH * std::cos(rotation()), there.y - APPROACH * std::sin(rotation())};
    setPosition(back.x, back.y);
    const auto tapping = make<tween::Timeline>();
    tapping->add(tween::to(shared(this), APPROACH_SECONDS, {{lattice::X, there.x}, {lattice::Y, there.y}},
                           {.ease = "linear"}));
    tapping->add(tween::to(shared(this), RETREAT_SECONDS, {{lattice::X, back.x}, {lattice::Y, back.y}},
                           {.ease = "linear"}));
    tapping->runs = 0;
    tapping->runDelay = PAUSE;
    tapping->setOwner(this);
}

/*
 * Draws a value as a slanted bar with a rolling number beside it, and lets the shield's bar add a
 * badge. A new value is limited to the maximum, then stops the running fill, starts the next one
 * with its sound and calls onValueChanged, where the badge reacts. The maximum is 0 at first, so
 * it has to be set before a value can show. At most one fill runs at a time, and _filling tells
 * whether one does.
 */
#include "game/battle/starship/ShipBar.h"

#include "animations/shortcuts.h"
#include "engine/utils/KXGESoundManager.h"
#include "game/catalogue/SoundNames.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Juggler.h"
#include "platform/tween/Tweening.h"

namespace {

constexpr auto FALLING = SoundNames::SFX_FILL_BAR, RISING = SoundNames::SFX_UNFILL_BAR;
constexpr int SOUND_LOOPS = 10; // longer than any fill
constexpr double FILL_SECONDS = 0.25;
constexpr double CAP = 15, MIDDLE = 30, SLANT = -0.4;

constexpr double LOW_SHARE = 0.4, GONE_ALPHA = 0.4;
constexpr double PULSE_ALPHA = 0.5, PULSE_SCALE = 0.95, PULSE_SECONDS = 0.6;

}

void ShipBar::init() {
    Sprite::init();
    const double numberWidth = _look.digits * ScrollNumber::DIGIT_WIDTH;
    // From the near end outwards come the badge, the number and the bar. The player's near end is
    // the left one, the rival's the right one.
    const double near = _badgeWidth > 0 ? _badgeWidth + MARGIN : 0;
    const double whole = near + numberWidth + MARGIN + _look.width;

    const auto gauge = make<lattice::Sprite>();
    gauge->setSkewX(SLANT);
    if (_isHero) {
        gauge->setX(whole - _look.width);
    } else {
        // A scale of -1 turns the gauge half round about its origin, so it is first moved by its
        // own size to land in the same box.
        gauge->setPosition(_look.width, _look.height);
        gauge->setScale(-1);
    }
    addChild(gauge);
    addBar(gauge, "_empty");
    _full = addBar(gauge, "_full");

    using Align = ScrollNumber::Align;
    _number = make<ScrollNumber>(_look.digits, _isHero ? Align::LEFT : Align::RIGHT, _look.isWhite);
    _number->setInitialX(_isHero ? near : whole - near);
    _number->setY((_look.height - _number->height()) / 2);
    addChild(_number);
}

std::shared_ptr<lattice::Scale3Image> ShipBar::addBar(const lattice::SpritePtr& gauge,
                                                      const char* state) const {
    const auto bar = make<lattice::Scale3Image>(_assetManager->getTexture(std::string(_look.texture) + state),
                                                CAP, MIDDLE);
    bar->setSize(_look.width, _look.height);
    gauge->addChild(bar);
    return bar;
}

void ShipBar::setValue(int value) {
    value = std::clamp(value, 0, _maximum);
    // A new maximum alone doesn't move the bar here, as the value is still the same.
    // setValueWithoutAnimation does adjust it while nothing is filling.
    if (value == _value) return;
    // Has to come before playFillSound, which overwrites the name of the sound to stop.
    stopFilling();
    playFillSound(value > _value);
    _value = value;
    _number->scrollTo(value);
    // The share is already that of the new value: 30 of 120 takes the bar to a quarter of its
    // width. At the end stopFilling cuts the looping sound.
    _filling = tween::to(_full, FILL_SECONDS, {{lattice::WIDTH, barWidth() * share()}},
                         {.onComplete = guard(this, [this] { stopFilling(); })});
    onValueChanged();
}

void ShipBar::setValueWithoutAnimation(int value) {
    value = std::clamp(value, 0, _maximum);
    if (_filling && value == _value) return; // it is on its way there
    stopFilling();
    _value = value;
    // Only the bar jumps; the number still rolls.
    _number->scrollTo(_value);
    _full->setWidth(barWidth() * share());
    onValueChanged();
}

void ShipBar::stopFilling() {
    if (!_filling) return;
    std::exchange(_filling, nullptr)->kill();
    if (const auto sounds = findModel<KXGESoundManager>()) sounds->stopSound(_fillSound);
}

void ShipBar::playFillSound(bool isRising) {
    _fillSound = isRising ? RISING : FALLING;
    const auto sounds = findModel<KXGESoundManager>();
    if (!sounds) return;
    // The bars share these two sounds, so the latest change silences whatever another bar has
    // started.
    for (const char* playing : {FALLING, RISING})
        sounds->stopSound(playing);
    sounds->playSound(_fillSound, SOUND_LOOPS);
}

void ShieldProgressBar::init() {
    ShipBar::init();
    // The same sum as in ShipBar::init, where it stays local: 28 + 10 + 48 + 135 = 221 for the
    // player, 196 for the rival. The two must change together.
    const double width = BADGE_WIDTH + 2 * MARGIN + 3 * ScrollNumber::DIGIT_WIDTH + barWidth();
    _badge = make<lattice::Image>(_assetManager->getTexture("icon_shield"));
    _badge->setPosition(_isHero ? 0 : width - BADGE_WIDTH, -MARGIN);
    // Lets the badge pulse about its middle rather than its corner.
    _badge->centerPivotInPlace();
    addChild(_badge);
}

void ShieldProgressBar::onValueChanged() {
    const bool isLow = share() > 0 && share() <= LOW_SHARE;
    // A pulse that is already running goes on undisturbed when the shield changes within the low
    // range.
    if (isLow && _isPulsing) return;
    // The old pulse must end before scale and alpha are reset, or it would overwrite them.
    lattice::juggler().removeTweens(_badge.get());
    _badge->setScale(1);
    _badge->setAlpha(share() > 0 ? 1 : GONE_ALPHA);
    _isPulsing = isLow;
    if (isLow)
        scaleFadeAnimation(
            _badge, PULSE_SECONDS, PULSE_SCALE, PULSE_ALPHA,
            {.transition = "easeOutBounce", .repeatCount = 0, .repeatDelay = 0, .reverse = true});
}

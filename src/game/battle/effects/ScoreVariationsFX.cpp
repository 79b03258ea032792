/*
 * Shows numbers that float up and fade out. Hull and shield have a text field each, created
 * invisible in init() and used again for every number, so both can rise at the same time. The show
 * functions set text and place, then leave the movement to rise().
 */
#include "game/battle/effects/ScoreVariationsFX.h"

#include "animations/shortcuts.h"
#include "engine/text/KXGETextManager.h"
#include "platform/lattice/Juggler.h"

namespace {

constexpr double WIDTH = 320, HEIGHT = 90;
constexpr double RISE = 70, START_Y = 70;
constexpr double RISE_SECONDS = 0.6, GEM_SECONDS = 0.9;
constexpr double GEM_SCALE = 0.5;

// Zero gets a plus as well: "+0".
std::string withSign(int value) {
    return (value < 0 ? "" : "+") + std::to_string(value);
}

}

void ScoreVariationsFX::init() {
    Sprite::init();
    setTouchable(false);
    _hpField = createField("exoBoldNumbers");
    _shieldField = createField("exoBoldNumbersBlue");
}

KXGETextFieldPtr ScoreVariationsFX::createField(const char* format) {
    const auto field = KXGETextManager::getTextfield(format, "center", "center");
    field->setSize(WIDTH, HEIGHT);
    field->setAlpha(0);
    addChild(field);
    return field;
}

// Gains appear without a plus here, unlike the shield's: 12 is "12" in this field and "+12" in the
// other.
void ScoreVariationsFX::showHPVariation(int variation) {
    _hpField->setText(std::to_string(variation));
    _hpField->setPosition(0, _offsetY + START_Y);
    rise(_hpField, RISE_SECONDS, {});
}

void ScoreVariationsFX::showShieldVariation(int variation, Callback<> onComplete) {
    _shieldField->setText(withSign(variation));
    _shieldField->setPosition(0, _offsetY + START_Y);
    rise(_shieldField, RISE_SECONDS, std::move(onComplete));
}

// The whole object is moved and scaled, not just the field, and the vertical offset isn't used.
// That is fine for an object that ends with this number.
void ScoreVariationsFX::showGemScore(int value, bool isDefensive, Point position, Callback<> onComplete) {
    const auto& field = isDefensive ? _shieldField : _hpField;
    field->setText(withSign(value));
    field->centerPivot();
    field->setPosition(0, 0);
    setPosition(position.x, position.y);
    setScale(GEM_SCALE);
    // The callback runs before dispose(), while the object is still in place.
    rise(field, GEM_SECONDS, guard(this, [this, onComplete] {
             onComplete();
             dispose();
         }));
}

// Starts from where the field stands, so the caller has to set its position first. With no offset
// a number goes from 70 up to 0.
void ScoreVariationsFX::rise(const KXGETextFieldPtr& field, double seconds, Callback<> onComplete) {
    // A number that is still rising would otherwise go on moving and fading the field under the
    // new one.
    lattice::juggler().removeTweens(field.get());
    field->setAlpha(1);
    moveFadeAnimation(field, seconds, int(field->x()), int(field->y() - RISE), 0,
                      {.onComplete = std::move(onComplete)});
}

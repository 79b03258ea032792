/*
 * Shows the energy of a ship's power as a fill that rises, a badge with the number of charges and
 * a pulse while it can be launched. setEnergy() brings all three up to date, and the _highlighted
 * flag it controls decides whether a tap on the icon is passed on as an event. A passive power
 * looks full at any energy, but gets no badge or pulse from setEnergy(), and its icon can't be
 * touched.
 */
#include "game/battle/starship/PowerMeterProgressBar.h"

#include "animations/shortcuts.h"
#include "engine/match/HeroPowerDAO.h"
#include "engine/text/KXGETextManager.h"
#include "game/catalogue/EventType.h"
#include "game/catalogue/SoundNames.h"
#include "game/rules/lookups.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Juggler.h"

namespace {

constexpr double VISUAL_OFFSET = 0.75; // a meter that isn't full shows less than it has
constexpr double INSET = 15, FILL_SIZE = 79, LEAST_HEIGHT = 1;
constexpr double PULSE_SECONDS = 0.5, PULSE_SCALE = 0.8, PULSE_ALPHA = 0.5;

// Swings between the object's present look and the given scale and alpha. stopHighlight() ends it
// by removing the tweens.
void pulse(const lattice::DisplayObjectPtr& object, double scale) {
    scaleFadeAnimation(object, PULSE_SECONDS, scale, PULSE_ALPHA,
                       {.transition = "linear", .repeatCount = 0, .repeatDelay = 0, .reverse = true});
}

}

void PowerMeterProgressBar::init() {
    Sprite::init();
    addChild(image("power_empty_" + powerType()));
    _fill->setPosition(INSET, INSET);
    _fill->addChild(image("power_" + powerType()));
    addChild(_fill);

    _icon = make<lattice::Button>(_assetManager->getTexture("icon_" + powerType()));
    _icon->setScaleWhenDown(1);
    _icon->setPosition(FULL_WIDTH / 2, FULL_HEIGHT / 2);
    _icon->centerPivot();
    _icon->setTouchable(!isPassive());
    _icon->addEventListener("triggered", this, &PowerMeterProgressBar::onPowerTriggered);
    addChild(_icon);

    const auto disc = image("circle_number_power");
    _charges = KXGETextManager::getTextfield("exo_medium_24_white", "center", "center");
    _charges->setSize(disc->width(), disc->height());
    _badge->addChild(disc);
    _badge->addChild(_charges);
    _badge->setX(FULL_WIDTH - disc->width());
    _badge->setTouchable(false);
    addChild(_badge);
    // This comes last, as it changes the fill, the icon and the badge, which must exist by then.
    setEnergy(0);
}

lattice::ImagePtr PowerMeterProgressBar::image(const std::string& name) const {
    return make<lattice::Image>(_assetManager->getTexture(name));
}

void PowerMeterProgressBar::setEnergy(int energy) {
    const int cost = _power->energyCost();
    // Both amounts are capped at the cost, so energy beyond the first charge is silent: at a cost
    // of 10, going from 8 to 12 is heard, but from 12 to 15 is not.
    if (std::min(energy, cost) != std::min(_energy, cost))
        KXGESoundManager::playEffect(SoundNames::SFX_UNFILL_BAR);
    _energy = energy;
    showFill();
    const bool isFull = !isPassive() && energy >= cost;
    _badge->setVisible(isFull);
    if (!isFull) return stopHighlight();
    // 25 energy at a cost of 10 shows 2. The lower limit of 1 prevents a division by zero for a
    // power that costs nothing.
    _charges->setText(std::to_string(energy / std::max(1, cost)));
    // While the power stays charged, the pulse isn't started again and the statistics count it
    // only once. Falling below the cost clears the flag.
    if (_highlighted) return;
    highlight();
    statsManager().registerPowerCharged(_ship->templateID(), _power);
}

void PowerMeterProgressBar::showFill() {
    const int cost = _power->energyCost();
    const bool isFull = isPassive() || _energy >= cost;
    // Half the cost fills 0.75 * 0.5 = 0.375 of the meter, and the fill jumps from just under 0.75
    // to 1 when the cost is reached. With a cost of 0 and no negative energy, isFull avoids the
    // division.
    const double share = isFull ? 1 : VISUAL_OFFSET * _energy / cost;
    const double height = LEAST_HEIGHT + share * (FULL_HEIGHT - LEAST_HEIGHT);
    // The height is at least LEAST_HEIGHT even for an empty meter, so the fill has to be hidden at
    // 0.
    _fill->setVisible(share > 0);
    // The clip cuts from the top, so the fill seems to rise: a height of 20 leaves the picture
    // visible from y 59 down. The max keeps the edge from going above the picture when the height
    // exceeds FILL_SIZE.
    _fill->setClipRect(Rectangle{0, std::max(0.0, FILL_SIZE - height), FILL_SIZE, FILL_SIZE});
}

void PowerMeterProgressBar::highlight() {
    // Set before the event goes out, so a listener that calls setEnergy() with a full charge
    // doesn't start a second highlight.
    _highlighted = true;
    pulse(_fill, 1);
    pulse(_icon, PULSE_SCALE);
    dispatchEvent(EVENT_ACTIVE_POWER, true, shared(this));
}

void PowerMeterProgressBar::stopHighlight() {
    _highlighted = false;
    for (const lattice::DisplayObjectPtr& part :
         {lattice::DisplayObjectPtr(_fill), lattice::DisplayObjectPtr(_icon)}) {
        // The tweens must go first, or they would go on changing the scale and alpha that are
        // restored here.
        lattice::juggler().removeTweens(part.get());
        part->setScale(1);
        part->setAlpha(1);
    }
}

/// It may be tapped again until the power is paid: the battle knows who can launch what.
void PowerMeterProgressBar::onPowerTriggered() {
    // The tap itself takes no energy: the meter changes only when setEnergy() is given a new
    // amount.
    if (_highlighted)
        dispatchEvent(EventType::POWER_TRIGGERED, true, make<HeroPowerDAO>(_ship->id, _power, false));
}

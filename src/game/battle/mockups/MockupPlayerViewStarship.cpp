/*
 * Draws one side of a ship battle: the picture, gauges for hull and shield, and a row of powers
 * along the bottom. Places are worked out as distances from the side's own edge, and fromEdge
 * turns them into coordinates, which mirrors the rival's layout. A triggered power leaves as an
 * event naming the ship. Values come back through updateUI, and hits through showAttack, which
 * floats numbers over the picture.
 */
#include "game/battle/mockups/MockupPlayerViewStarship.h"

#include "engine/text/KXGETextManager.h"
#include "game/battle/mockups/MockupGameView.h"
#include "game/catalogue/AssetPaths.h"
#include "game/catalogue/Constants.h"

namespace {

constexpr double EDGE = 5, HULL_Y = 34, SHIELD_Y = 70;
// The width includes a gap of EDGE before the number, so the text itself gets 62 - 5 = 57.
constexpr double NUMBER_WIDTH = 62, NUMBER_HEIGHT = 26;
constexpr double SHIP_TOP = 100, SHIP_WIDTH = 300;
constexpr double POWER_SIZE = 80, POWER_GAP = 8;
constexpr double VARIATION_GAP = 30;

}

void MockupPlayerViewStarship::init() {
    Sprite::init();
    const auto& unit = static_cast<const ShipVO&>(*ship());
    // Made first so that the gauges and powers lie above the picture.
    createPicture();
    _hull = createGauge("bar_live", HULL_Y, unit.maxHP());
    _shield = createGauge("bar_shield", SHIELD_Y, unit.maxShield());
    const auto icon = make<lattice::Image>(_assets->getTexture("icon_shield"));
    // Where the number's box ends: for a bar 120 wide it starts at 5 + 120 + 5 = 130, is 57 wide
    // and ends at 187.
    const double afterNumber = EDGE + _shield.bar->width() + NUMBER_WIDTH;
    icon->setPosition(fromEdge(afterNumber, icon->width()), SHIELD_Y - 6);
    addChild(icon);
    createPowers();
}

// Returns the left edge in both cases. Something 80 wide at distance 8 gets x 8 for the user and,
// on a stage 320 wide, 320 - 8 - 80 = 232 for the rival.
double MockupPlayerViewStarship::fromEdge(double distance, double width) const {
    return isRival() ? Constants::getStageWidth() - distance - width : distance;
}

MockupPlayerViewStarship::Gauge MockupPlayerViewStarship::createGauge(const std::string& pictures, double y,
                                                                      int maximum) {
    const auto ground = _assets->getTexture(pictures + "_empty");
    Gauge gauge{
        make<CustomProgressBar>(ground->width(), ground->height()),
        KXGETextManager::getTextfield("exo_semibold_20_white", isRival() ? "right" : "left", "center")};
    gauge.bar->setTextureBackground(ground);
    gauge.bar->setTextureFill(_assets->getTexture(pictures + "_full"));
    gauge.bar->setMaximum(maximum);
    // The rival's bar is flipped below and so extends leftwards from its x, which is why no width
    // is taken off: on a stage 320 wide it starts at 315.
    gauge.bar->setPosition(fromEdge(EDGE, isRival() ? 0 : ground->width()), y);
    if (isRival()) gauge.bar->setScaleX(-1);
    addChild(gauge.bar);

    gauge.text->setSize(NUMBER_WIDTH - EDGE, NUMBER_HEIGHT);
    // Half the difference in height centres the number on the bar; for a bar 20 high that is 3
    // above its top.
    gauge.text->setPosition(fromEdge(EDGE + ground->width() + EDGE, NUMBER_WIDTH - EDGE),
                            y + (ground->height() - NUMBER_HEIGHT) / 2);
    addChild(gauge.text);
    return gauge;
}

void MockupPlayerViewStarship::createPicture() {
    const auto picture =
        make<lattice::Image>(_assets->getTexture(AssetPaths::shipGameName(ship()->templateID())));
    // Must precede the reads of width and height below, which need the scaled size. A picture 600
    // wide gets 0.5, and its height shrinks alike.
    picture->setScale(SHIP_WIDTH / picture->width());
    const double bottom = _height - POWER_SIZE - POWER_GAP;
    // Centred between SHIP_TOP and the powers: with a panel 400 high, bottom is 312, and a picture
    // 150 high gets y 131, leaving 31 above and below.
    picture->setPosition(fromEdge(EDGE, picture->width()), (SHIP_TOP + bottom - picture->height()) / 2);
    // Kept for showAttack, which places its numbers here.
    _middle = {picture->x() + picture->width() / 2, picture->y() + picture->height() / 2};
    addChild(picture);
}

void MockupPlayerViewStarship::createPowers() {
    for (const auto& power : ship()->powers) {
        const auto view = make<MockupStarshipPowerView>(power, *_assets);
        // The count of powers already placed sets the distance: 8, 96, 184 and so on.
        const double distance = POWER_GAP + double(_powers.size()) * (POWER_SIZE + POWER_GAP);
        // Half the size is added across and taken off the height because the position stands for
        // the power's centre.
        view->setPosition(fromEdge(distance, POWER_SIZE) + POWER_SIZE / 2, _height - POWER_SIZE / 2);
        // The rival's powers are only there to be seen.
        view->setTouchable(!isRival());
        view->addEventListener("triggered", this, [this, power] {
            const bool isRivalsTurn = KXGlobalModel::instance().currentTurn == KXPlayer::RIVAL;
            dispatchEvent(MockupGameView::EVENT_POWER_TRIGGERED, true,
                          make<HeroPowerDAO>(ship()->id, power, isRivalsTurn));
        });
        addChild(view);
        _powers.push_back(view);
    }
}

void MockupPlayerViewStarship::updateUI() {
    const auto& unit = static_cast<const ShipVO&>(*ship());
    // The pairs hold pointers, so that the loop writes to the gauges themselves.
    for (const auto& [gauge, value] :
         {std::pair(&_hull, unit.currentHP()), std::pair(&_shield, unit.currentShield())}) {
        gauge->bar->setValue(value);
        gauge->text->setText(std::to_string(value));
    }
    // Each power is given the energy of its own side, whoever is in turn.
    for (const auto& power : _powers)
        power->updateEnergy(_game->getEnergyByTurn(_side));
}

void MockupPlayerViewStarship::showAttack(const KXEGHeroEffectApplied& effect) {
    MockupGameView::showVariation(*this, _middle, effect.hpVariation, "exo_medium_20_red");
    // Set 30 lower, so that when health and shield both change, the two numbers, 26 high at normal
    // scale, don't cover each other.
    MockupGameView::showVariation(*this, {_middle.x, _middle.y + VARIATION_GAP}, effect.shieldVariation,
                                  "exo_medium_24_blue");
}

/*
 * Builds the panel once in init and reuses it for whichever unit show is given. Only the unit's id
 * is kept: every tick of the TimingService looks the unit up in its roster and refreshes time, bar
 * and heal button from it. Whether the panel is for ships is fixed at construction and decides the
 * roster, the icon, the caption and the ground's height. The panel heals nobody itself; its button
 * sends an event upwards and the owner acts on it.
 */
#include "game/screens/fight/HealthPanel.h"

#include "game/catalogue/GlobalConstants.h"
#include "game/gui/bars/showRecovery.h"
#include "game/gui/text/textIn.h"
#include "game/rules/TimingService.h"
#include "game/rules/lookups.h"
#include "localization/Locale.h"
#include "platform/lattice/Button.h"

using Names = VXAssetsManager;

namespace {

constexpr double LEFT = 35, BAR_TOP = 70, BAR_WIDTH = 218, BAR_HEIGHT = 32;
constexpr double BUTTON_TOP = 110, MIDDLE_X = 275, MIDDLE_WIDTH = 130;
constexpr double SHIP_GROUND_HEIGHT = 205;
constexpr double LEVEL_X = 400, LEVEL_WIDTH = 130, INFO_X = 550;

}

void HealthPanel::init() {
    LayoutGroup::init();
    setSize(WIDTH, HEIGHT);
    // Added before everything else, so it lies beneath the texts and buttons.
    addChild(_ground);
    drawHealth();
    drawLevel();
    drawButtons();
    getModel<TimingService>()->addEventListener(TimingService::TICK_EVENT, this, &HealthPanel::onTick);
}

KXGETextFieldPtr HealthPanel::addText(const char* format, const Rectangle& area, const char* align) {
    const auto text = textIn(area, format, "", align);
    addChild(text);
    return text;
}

void HealthPanel::drawHealth() {
    // The name may run on above the time's column: 275 + 130 - 35 = 370 wide.
    _name = addText("exo_semibold_30", {LEFT, 30, MIDDLE_X + MIDDLE_WIDTH - LEFT, 38}, "left");
    _bar = make<BarHealComponent>(nullptr, BAR_WIDTH, BAR_HEIGHT);
    _bar->setPosition(LEFT, BAR_TOP);
    addChild(_bar);
    _time = addText("exo_medium_20_white", {MIDDLE_X, BAR_TOP, MIDDLE_WIDTH, BAR_HEIGHT}, "left");
}

void HealthPanel::drawLevel() {
    constexpr int MAX_TIER = 5;
    constexpr double STARS_TOP = 150;
    addText("exo_medium_24_blue", {LEVEL_X, 30, LEVEL_WIDTH, 30}, "right")->setText(translate("level"));
    _level = addText("dosis_semibold_80_blue", {LEVEL_X, 58, LEVEL_WIDTH, 90}, "right");
    for (int i = 0; i < MAX_TIER; ++i) {
        const auto star = make<lattice::Image>(Names::getTextureFromGui(Names::STAR));
        // Counted from the right, so the last star ends at 400 + 130 = 530, flush with the level
        // above.
        star->setPosition(LEVEL_X + LEVEL_WIDTH - star->width() * (MAX_TIER - i), STARS_TOP);
        addChild(star);
        _stars.push_back(star);
    }
}

void HealthPanel::drawButtons() {
    constexpr int HEAL_WIDTH = 230, HEAL_HEIGHT = 70;
    const auto icon = Names::getTextureFromGui(_isShip ? Names::ICON_REPAIR : Names::ICON_HEAL);
    _heal = make<HealButton>(translate(_isShip ? "repair" : "character_detail_stats_heal"), icon, HEAL_WIDTH,
                             HEAL_HEIGHT);
    _heal->setPosition(LEFT - 6, BUTTON_TOP);
    _heal->addEventListener("triggered", this,
                            [this] { dispatchEvent(GlobalConstants::EVENT_RECOVER_HEALTH, true); });
    addChild(_heal);
    _kits = make<Quantity>("", icon, Names::getTextureFromGui(Names::TEXTURE_NAME_BUTTON_BLUE_SHADOW));
    _kits->setPosition(MIDDLE_X, BUTTON_TOP + 18);
    addChild(_kits);

    const std::string skin = Names::TEXTURE_NAME_BUTTON_INFO;
    const auto info = make<lattice::Button>(Names::getTextureFromGui(skin), "",
                                            Names::getTextureFromGui(skin + Names::BUTTON_ON_SUFFIX));
    info->setPosition(INFO_X, (HEIGHT - info->height()) / 2 + 8);
    info->addEventListener("triggered", this, [this] { _onInfo(); });
    addChild(info);
}

void HealthPanel::show(const KXGEHeroVOPtr& unit, const std::string& ground, double kits) {
    _unitId = unit->id;
    _isHealing = false;
    _ground->setTexture(Names::getFallbackTexture(_assetManager, ground));
    // Has to precede the positioning, which uses the height: 200 - 205 puts a ship's ground 5
    // above the panel's top.
    if (_isShip) _ground->setHeight(SHIP_GROUND_HEIGHT);
    _ground->setPosition((WIDTH - _ground->width()) / 2, HEIGHT - _ground->height());
    _name->setText(_isShip ? "" : unit->shortName()); // a ship's stands on its card
    _kits->setText("+" + toText(kits));
    _level->setText(toText(unit->currentLevel()));
    setTier(unit->tierNum());
    // Fills time and bar at once instead of leaving the former unit's values until the next tick.
    // It needs the new id and the cleared _isHealing, or it would return early.
    onTick();
}

// Hides stars from the left: with tier 2 of 5, only indices 3 and 4 stay visible, so the row
// remains aligned to the right.
void HealthPanel::setTier(int tier) {
    for (int i = 0; i < int(_stars.size()); ++i)
        _stars[i]->setVisible(i >= int(_stars.size()) - tier);
}

void HealthPanel::onTick() {
    // Ticks can arrive before the first show, when there is no id yet. A unit that the roster
    // doesn't find leaves the last values standing.
    if (_isHealing || _unitId.empty()) return;
    const auto unit = (_isShip ? Rosters::ships() : Rosters::heroes()).getUnit(_unitId);
    if (unit) _time->setText(showRecovery(*unit, *_bar, *_heal));
}

void HealthPanel::playHealAnimation() {
    // Without this flag the next tick would write to the bar while it is still filling.
    _isHealing = true;
    _bar->animateToValue(_bar->maximun, _bar->maximun);
}

void HealthPanel::onDispose() {
    if (const auto clock = findModel<TimingService>()) clock->removeCountdownToRecuperateHealth();
    LayoutGroup::onDispose();
}

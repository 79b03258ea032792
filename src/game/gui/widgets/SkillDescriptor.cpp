/*
 * Lays out one power as a gem column at the left and its name and description at the right, with a
 * row of levels below them in the detail type. The pieces are made once, in init(); updateUI()
 * then fills them from the hero's own copy of the power, and does nothing while heroVO or that
 * power is missing. It also marks each level as reached or next. Taps and
 * increaseLevelPowerAnimation() read those marks, so they depend on the last updateUI().
 */
#include "game/gui/widgets/SkillDescriptor.h"

#include "engine/screens/ScreenBundleMVC.h"
#include "engine/text/KXGETextManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/util/fit.h"
#include "game/gui/util/labelled.h"
#include "localization/Locale.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Tap.h"

using Names = VXAssetsManager;

namespace {

// The text ends at 118 + 408 = 526 of the 540 wide component and at 44 + 72 = 116 of its height.
// In the detail type the row of levels, 44 high and 12 above the lower edge of 190, begins at 134
// and so stays clear of it.
constexpr double TEXT_LEFT = 118, TEXT_WIDTH = 408, TEXT_TOP = 44, TEXT_HEIGHT = 72;
constexpr double TEXT_SIZE = 18, SMALL_TEXT_SIZE = 16;
constexpr double GEM_SIZE = 72;

}

SkillDescriptor::SkillDescriptor(AssetManagerPtr assetManager, KXGEPowerVOPtr power, int index, Type type,
                                 int numGems, bool isPending)
    : LayoutGroup(controls::AnchorLayout()), _assetManager(std::move(assetManager)), _power(std::move(power)),
      _index(index), _type(type), _numGems(numGems), _isPending(isPending) {}

void SkillDescriptor::init() {
    LayoutGroup::init();
    setSize(WIDTH, _type == TYPE_DETAIL ? DETAIL_HEIGHT : HEIGHT);
    drawInitialUI();
}

void SkillDescriptor::drawInitialUI() {
    // The line parts this power from the one above, so the first in a list has none.
    if (_index > 0)
        addChild(make<lattice::Image>(Names::getTextureFromGui(Names::TEXTURE_NAME_BOX_PIXEL_LINE)),
                 {.top = 0, .horizontalCenter = 0});
    if (_type == TYPE_DETAIL) drawLevels();
    const auto title = KXGETextManager::getLabel("exo_medium_26_white");
    title->setText(_power->name());
    addChild(title, {.left = TEXT_LEFT, .top = 10});
    fitWidth(title, TEXT_WIDTH);
    _description =
        KXGETextManager::getLabel(_type == TYPE_DETAIL ? "exo_medium_16_blue" : "exo_medium_18_white");
    _description->setWordWrap(true);
    _description->setWidth(TEXT_WIDTH);
    addChild(_description, {.left = TEXT_LEFT, .top = TEXT_TOP});
    drawGem();
}

void SkillDescriptor::drawGem() {
    const auto area = make<controls::LayoutGroup>(controls::AnchorLayout());
    // The column is 108 wide and begins at 5, which leaves 5 before the text at 118.
    area->setSize(TEXT_LEFT - 10, HEIGHT);
    const auto gem = make<lattice::Image>(Names::getFallbackTexture(_assetManager, _power->type()));
    gem->setSize(GEM_SIZE, GEM_SIZE);
    area->addChild(gem, {.top = 14, .horizontalCenter = 0});
    if (_type != TYPE_POPUP_GAME_HERO_INFO) {
        const auto icon =
            make<lattice::Image>(Names::getTextureFromGui(Names::TEXTURE_NAME_ICON_SKILL_EXAMPLE));
        icon->setSize(GEM_SIZE / 2, GEM_SIZE / 2);
        // Half the gem's size and a quarter of it further down: 14 + 18 = 32, so both share the
        // middle at 50.
        area->addChild(icon, {.top = 14 + GEM_SIZE / 4, .horizontalCenter = 0});
    }
    if (_type != TYPE_DETAIL) {
        _badge = make<CirclePowerComponent>(_power);
        area->addChild(_badge, {.top = 8, .horizontalCenter = GEM_SIZE / 2 - 4});
    }
    _cost = KXGETextManager::getLabel("exo_medium_20_white", "center");
    area->addChild(_cost, {.top = 18 + GEM_SIZE, .horizontalCenter = 0});
    addChild(area, {.left = 5, .top = 0});
}

void SkillDescriptor::drawLevels() {
    const int numLevels = static_cast<int>(_power->powerTemplate()->powerEffectsByLevel.size());
    // Neighbours overlap by 6. Five levels of 84 take 396 and fit into 408; six would take 474,
    // hence the fit below.
    const auto row = make<controls::LayoutGroup>(controls::HorizontalLayout{.gap = -6});
    for (int order = 0; order < numLevels; ++order) {
        const auto level = make<SkillLevelItem>(powerTemplateID(), numLevels, order);
        // The handler holds the level by a plain pointer and so doesn't own it; _levels does.
        make<lattice::Tap>(level, [this, level = level.get()] { onLevelTouched(*level); });
        _levels.push_back(level);
        row->addChild(level);
    }
    addChild(row, {.left = TEXT_LEFT, .bottom = 12});
    fitWidth(row, TEXT_WIDTH);
}

void SkillDescriptor::onLevelTouched(const SkillLevelItem& level) {
    // Levels beyond the next one send the event too; the evolvable parameter tells the listener
    // which case it is.
    if (level.evolved) return;
    const auto bundle = make<ScreenBundleMVC>();
    bundle->customParams.set(GlobalConstants::CPAR_TEMPLATE_POWER_ID, powerTemplateID());
    // Orders count from 0, the event's levels from 1: order 2 is sent as 3.
    bundle->customParams.set(GlobalConstants::CPAR_INDEX_LEVEL_POWER, level.order + 1);
    bundle->customParams.set(GlobalConstants::CPAR_LEVEL_POWER_EVOLVABLE, level.evolvable);
    bundle->customParams.set(GlobalConstants::CPAR_IS_PENDING, _isPending);
    dispatchEvent(GlobalConstants::EVENT_TOUCH_LEVEL_POWER, true, bundle);
}

void SkillDescriptor::updateUI() {
    // Level, texts and cost come from the hero's power, not from the one given to the constructor,
    // which serves for the name, the gem and the ID.
    const auto power = heroVO ? heroVO->getPowerById(powerTemplateID()) : nullptr;
    if (!power) return;
    // What an unlearned power is going to do stands there paler.
    const std::string description = power->description();
    _description->setText(description.empty() ? power->getDescriptionByLevel(1) : description);
    _description->setAlpha(description.empty() ? 0.65 : 1);
    // The large size is set again first, so that the height is measured with it and a shorter text
    // gets it back after a long one.
    setTextSize(TEXT_SIZE);
    if (_description->height() > TEXT_HEIGHT) setTextSize(SMALL_TEXT_SIZE);
    _cost->setText(costText(*power));
    fitWidth(_cost, TEXT_LEFT - 10);
    if (_badge) {
        _badge->powerVO = power;
        _badge->updateUI();
    }
    updateLevels(*power);
}

void SkillDescriptor::setTextSize(double size) {
    const auto& letters = _description->renderer();
    lattice::TextFormat format = letters->textFormat();
    format.size = size;
    letters->setTextFormat(format);
}

// Types with gems show them against the cost, as "(3/5)" for 3 gathered of 5. The others show the
// cost at the present level, or "-" at level 0, where there is none yet.
std::string SkillDescriptor::costText(const KXGEPowerVO& power) const {
    const bool isPassive = power.powerTemplate()->powerType == KXGEPowerTemplate::PASSIVE;
    const std::string passive = translate("popup_game_character_info_passive");
    if (_type == TYPE_POPUP_GAME_HERO_INFO || _type == TYPE_POPUP_DAMAGE)
        return isPassive ? "(" + passive + ")"
                         : "(" + toText(_numGems) + "/" + toText(power.energyCost()) + ")";
    if (isPassive) return passive;
    const std::string cost = power.level > 0 ? toText(power.getEnergyCostByLevel(power.level)) : "-";
    return labelled("popup_game_character_info_cost", cost);
}

void SkillDescriptor::updateLevels(const KXGEPowerVO& power) {
    const bool canBuy = !_isPending && heroVO->availablePowerLevels() > 0;
    for (const auto& level : _levels) {
        // At level 2, orders 0 and 1 are reached and order 2 is next, if the hero has a level to
        // spend. At the highest level no order matches.
        level->evolved = level->order < power.level;
        level->evolvable = canBuy && level->order == power.level;
        level->updateUI();
    }
}

// Finds the level that was marked as next, so call it before updateUI() sees the higher level and
// moves the mark on. Without a marked level, complete runs at once.
void SkillDescriptor::increaseLevelPowerAnimation(Callback<> complete) {
    const auto bought =
        std::ranges::find_if(_levels, &SkillLevelItem::evolvable,
                             [](const auto& level) -> const SkillLevelItem& { return *level; });
    bought == _levels.end() ? complete() : (*bought)->setPowerAnimation(std::move(complete));
}

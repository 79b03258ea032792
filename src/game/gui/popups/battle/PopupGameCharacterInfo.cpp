/*
 * Shows a hero's name and level, learned powers and gems, in a popup whose height follows the
 * number of powers. For the player's own heroes it adds a circle per active power, lit when the
 * energy suffices. A tapped circle comes back through launch, which either closes the popup or
 * sends the power to the battle's view.
 */
#include "game/gui/popups/battle/PopupGameCharacterInfo.h"

#include "engine/utils/KXGESoundManager.h"
#include "game/catalogue/EventType.h"
#include "game/catalogue/SoundNames.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/popups/units/UnitSheet.h"
#include "localization/Locale.h"
#include "platform/lattice/Image.h"

using controls::Align;
using Names = VXAssetsManager;

namespace {

constexpr double WIDTH = 560, HEIGHT = 460, HEIGHT_WITHOUT_POWERS = 210;
constexpr double TITLE_HEIGHT = 74, GEMS_BOTTOM = 16, GEMS_HEIGHT = 80;

}

PopupGameCharacterInfo::PopupGameCharacterInfo(AssetManagerPtr assetManager, KXGEHeroVOPtr hero,
                                               KXGEGameVOPtr gameVO,
                                               std::shared_ptr<EventDispatcher> gameView)
    : PopupGame(std::move(assetManager)), _hero(std::move(hero)), _gameVO(std::move(gameVO)),
      _gameView(std::move(gameView)) {
    const auto powers = static_cast<double>(UnitSheet::learnedPowers(*_hero).size());
    setPopUpWidth(WIDTH);
    // Passive powers count here too, as they are described although they get no circle. Two powers
    // give 460 plus two descriptor heights; none gives 210, enough for title and gems.
    setPopUpHeight(powers > 0 ? HEIGHT + SkillDescriptor::HEIGHT * powers : HEIGHT_WITHOUT_POWERS);
}

void PopupGameCharacterInfo::drawInitialUI() {
    const bool hasPowers = !UnitSheet::learnedPowers(*_hero).empty();
    drawPanel(Names::POPUP_BG_INFO);
    drawTitle(format(translate("popup_game_character_info_name"), _hero->name(), _hero->currentLevel()));

    if (hasPowers) {
        const auto column = make<controls::LayoutGroup>(
            controls::VerticalLayout{.gap = 14, .horizontalAlign = Align::CENTER});
        if (!isRival()) column->addChild(createCircles());
        // Passes the address of the battle's own energy dictionary, not of a copy. It stays valid
        // as long as _gameVO, which this popup holds.
        column->addChild(UnitSheet::createPowers(_assetManager, _hero, &energy()));
        // Centres the column between title and gems: (74 - 80 - 32) / 2 = -19, so it sits 19 above
        // the popup's middle.
        addChildToContainer(column, {.horizontalCenter = 0,
                                     .verticalCenter = (TITLE_HEIGHT - GEMS_HEIGHT - 2 * GEMS_BOTTOM) / 2});
    }
    addChildToContainer(make<lattice::Image>(texture(Names::POPUP_LINE)),
                        {.bottom = GEMS_BOTTOM + GEMS_HEIGHT + 14, .horizontalCenter = 0});
    addChildToContainer(UnitSheet::createGems(_assetManager, *_hero),
                        {.bottom = GEMS_BOTTOM, .horizontalCenter = 0});
    PopupGame::drawInitialUI();
}

controls::LayoutGroupPtr PopupGameCharacterInfo::createCircles() {
    const auto row = make<controls::LayoutGroup>();
    for (const auto& power : UnitSheet::learnedPowers(*_hero)) {
        if (power->powerTemplate()->powerType == KXGEPowerTemplate::PASSIVE) continue;
        const auto circle =
            make<PowerSkill>(_assetManager, _hero->id, power,
                             guard(this, [this](const HeroPowerDAOPtr& launched) { launch(launched); }));
        // The row has no layout, so circles are placed by their centres: the third goes to 2.5
        // widths. The dictionary's size serves as the index, so the circle must be stored after
        // this line, and each active power needs a gem type of its own.
        circle->setPosition(PowerSkill::SKILL_WIDTH * (static_cast<double>(_dictPowers.size()) + 0.5),
                            PowerSkill::SKILL_HEIGHT / 2);
        // Energy equal to the cost is enough. Paralysis isn't considered here but in launch, so a
        // paralysed hero can still have a lit circle.
        if (_hero->isAlive() && energy()[power->type()] >= power->energyCost()) circle->activePower();
        _dictPowers.set(power->type(), circle);
        row->addChild(circle);
    }
    row->setSize(PowerSkill::SKILL_WIDTH * static_cast<double>(_dictPowers.size()), PowerSkill::SKILL_HEIGHT);
    return row;
}

/// The battle takes the sheet away before the power begins.
void PopupGameCharacterInfo::launch(const HeroPowerDAOPtr& power) {
    const auto view = _gameView.lock();
    if (_hero->isParalized() || !view) return requestClose();
    KXGESoundManager::playEffect(SoundNames::SFX_POWER_LAUNCH_CHARACTER);
    view->dispatchEvent(EventType::POWER_TRIGGERED, true, power);
}

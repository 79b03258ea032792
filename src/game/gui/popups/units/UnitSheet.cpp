/*
 * Builds two blocks for a unit's popup: a row of damages by gem and a stack of power descriptions.
 * Each builder reads the unit and returns a new layout group, which the caller places. One set of
 * functions serves heroes and ships alike, because createGems finds out by a cast which of them it
 * was given.
 */
#include "game/gui/popups/units/UnitSheet.h"

#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/widgets/GemComponent.h"
#include "game/rules/vos/ShipVO.h"
#include "platform/lattice/Scale9Image.h"

std::vector<KXGEPowerVOPtr> UnitSheet::learnedPowers(const KXGEHeroVO& unit) {
    return filtered(unit.powers, [](const KXGEPowerVOPtr& power) { return power->level > 0; });
}

controls::LayoutGroupPtr UnitSheet::createGems(const AssetManagerPtr& assets, const KXGEHeroVO& unit) {
    // Null for a hero. The result picks both the list of gems to show and the source of the
    // damages, so the two always match.
    const auto* ship = dynamic_cast<const ShipVO*>(&unit);
    const auto& shown =
        ship ? GlobalConstants::GEMS_DAMAGE_OR_SHIELD : GlobalConstants::CHARACTER_GAME_MODE_GEMS_LABELS;
    const auto row = make<controls::LayoutGroup>(controls::HorizontalLayout{.gap = 30});
    for (const auto& damage : ship ? ship->totalDamagePerGems() : unit.damagePerGems())
        if (contains(shown, damage.id)) row->addChild(make<GemComponent>(assets, damage));
    return row;
}

controls::LayoutGroupPtr UnitSheet::createPowers(const AssetManagerPtr& assets, const KXGEHeroVOPtr& unit,
                                                 const Dictionary<int>* energy) {
    const auto powers = learnedPowers(*unit);
    const auto panel = make<controls::LayoutGroup>(controls::AnchorLayout());
    // Two powers make a panel of 2 × HEIGHT; none makes one of height 0, returned without a
    // background.
    panel->setSize(SkillDescriptor::WIDTH, SkillDescriptor::HEIGHT * static_cast<double>(powers.size()));
    if (powers.empty()) return panel;
    panel->addChild(make<lattice::Scale9Image>(
                        VXAssetsManager::getFallbackTexture(assets, VXAssetsManager::POPUP_BG_INFO_POWERS),
                        Rectangle{10, 10, 1, 1}),
                    {.left = 0, .right = 0, .top = 0, .bottom = 0});
    for (int i = 0; i < static_cast<int>(powers.size()); ++i) {
        // Without energy the block gets the type for use outside a battle, and 0.
        const auto block = make<SkillDescriptor>(assets, powers[i], i,
                                                 energy ? SkillDescriptor::TYPE_POPUP_GAME_HERO_INFO
                                                        : SkillDescriptor::TYPE_POPUP_HERO_INFO,
                                                 energy ? energy->get(powers[i]->type()) : 0);
        block->heroVO = unit;
        block->updateUI();
        panel->addChild(block, {.top = SkillDescriptor::HEIGHT * i});
    }
    return panel;
}

/*
 * Teaches the engine's template tables the game's own kinds and looks them up again. Adapters set
 * in init() read ships, weapons, chapters, versus events and daily rewards from the data. Since
 * the tables hold base pointers, the getters find the game's types by dynamic casts and leave out
 * what doesn't fit.
 */
#include "game/rules/TemplatesModel.h"

#include "engine/models/adapters/KXGECampaignDataAdapter.h"
#include "engine/models/adapters/KXGEEventsAdapter.h"
#include "engine/models/adapters/KXGEGameAdapter.h"
#include "engine/models/adapters/KXGEHeroAdapter.h"
#include "game/rules/adapters/ChapterAdapter.h"
#include "game/rules/adapters/DailyRewardAdapter.h"
#include "game/rules/adapters/EventPVPAdapter.h"
#include "game/rules/adapters/ItemAdapter.h"
#include "game/rules/adapters/SectionPackAdapter.h"
#include "game/rules/adapters/ShipTemplateAdapter.h"

namespace {

// The entries of a table that are really of type T, in the order of the table. Others, null ones
// included, fail the cast and are skipped. The list is new, but the templates in it are shared.
template <class T, class Base>
std::vector<std::shared_ptr<T>> ofKind(const Dictionary<std::shared_ptr<Base>>& table) {
    std::vector<std::shared_ptr<T>> list;
    for (const auto& [id, entry] : table)
        if (auto typed = std::dynamic_pointer_cast<T>(entry)) list.push_back(std::move(typed));
    return list;
}

}

void TemplatesModel::init() {
    // The base goes first, so that the adapters set below have the last word.
    KXGETemplatesModel::init();
    // Most engine adapters stay in use and only take a part for the game's own entries; daily
    // rewards get an adapter of their own.
    setAdapter("game", std::make_shared<KXGEGameAdapter>(std::make_unique<ItemAdapter>(),
                                                         std::make_unique<SectionPackAdapter>()));
    setAdapter("campaign", std::make_shared<KXGECampaignDataAdapter>(std::make_unique<ChapterAdapter>()));
    setAdapter("heroes", std::make_shared<KXGEHeroAdapter>(std::make_unique<ShipTemplateAdapter>()));
    setAdapter("events", std::make_shared<KXGEEventsAdapter>(std::make_unique<EventPVPAdapter>()));
    setAdapter("dailyRewards", std::make_shared<DailyRewardAdapter>());
}

ShipTemplatePtr TemplatesModel::getShipTemplateById(std::string_view id) const {
    // Ships lie in the same table as heroes, so the cast has to tell them apart.
    return std::dynamic_pointer_cast<ShipTemplate>(getHeroTemplateByID(id));
}

std::vector<ShipTemplatePtr> TemplatesModel::getShipTemplates() const {
    return ofKind<ShipTemplate>(templates().heroTemplates);
}

std::vector<ItemWeaponTemplatePtr> TemplatesModel::getWeapons(std::string_view race) const {
    // An empty race lets every weapon through.
    return filtered(ofKind<ItemWeaponTemplate>(templates().items),
                    [&](const auto& weapon) { return race.empty() || weapon->race == race; });
}

std::vector<KXGERewardTemplatePtr>
TemplatesModel::getDailyRewardsByGeneration(int initPosition, int endPosition,
                                            const std::string& generation) const {
    const auto isOfGeneration = [&](const KXGERewardTemplatePtr& reward) {
        const auto* daily = dynamic_cast<const DailyRewardTemplate*>(reward.get());
        return daily && daily->generation == generation;
    };
    // Filtering comes first, so the days are picked from the rewards of this generation alone.
    return rewardsOfDays(filtered(templates().dailyRewardsTemplates, isOfGeneration), initPosition,
                         endPosition);
}

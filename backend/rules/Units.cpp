/*
 * Turns changes to units into prices and passes on deliveries of units won. A paid action looks up
 * heroKey in the catalogue and derives the sum from that unit's tier and the level or stage in the
 * request. sellHeroes runs the sale of sellHero once for each entry of its list.
 */
#include "backend/rules/Units.h"

#include <algorithm>

namespace backend {
namespace {

void sell(World& world, SaveGame& game, const Params& unit) {
    const Tier& tier = known(world.catalogue.units, unit.text("heroKey")).tier;
    const std::int64_t level = unit.whole("heroLevel", tier.initialLevel, tier.maxLevel);
    // Every level from the initial one on brings the amount again: with an initial level of 1, a
    // unit sold at level 4 brings four times the amount.
    game.add(Price{tier.sale.coin, tier.sale.amount * (level - tier.initialLevel + 1)});
}

}

void bringUnits(World& world, SaveGame& game, const Params& params, const std::string& source,
                const char* kind, Json units) {
    // The delivery is dated in milliseconds, while world.now() counts seconds.
    const std::int64_t date = params.has("date") ? params.moment("date") : world.now() * 1000;
    game.expectDelivery(source, {{"kind", kind}, {"targets", std::move(units)}, {"date", date}});
}

void levelUpHero(World& world, SaveGame& game, const Params& params) {
    const Tier& tier = known(world.catalogue.units, params.text("heroKey")).tier;
    const std::int64_t level = params.whole("heroNewLevel", tier.initialLevel + 1, tier.maxLevel);
    // The price is the experience between two neighbouring levels. The range above starts at
    // initialLevel + 1 so that level - 1 is still a level of the tier.
    const std::int64_t cost = tier.experienceFor(level) - tier.experienceFor(level - 1);
    game.pay({"coins", std::max<std::int64_t>(cost, 0)});
}

void upgradeHero(World& world, SaveGame& game, const Params& params) {
    const auto& stages = known(world.catalogue.units, params.text("heroKey")).tier.stages;
    const std::int64_t maxLevel = params.whole("maxLevelStretch");
    const auto stage = std::find_if(stages.begin(), stages.end(),
                                    [&](const Stage& one) { return one.maxLevel == maxLevel; });
    if (stage == stages.end()) throw Refusal(code::UNKNOWN_ELEMENT, "unknown stage");
    game.pay(stage->upgrade);
}

void sellHero(World& world, SaveGame& game, const Params& params) {
    sell(world, game, params);
}

void sellHeroes(World& world, SaveGame& game, const Params& params) {
    for (const Json& unit : params.list("heroesInfo"))
        sell(world, game, Params(unit));
}

}

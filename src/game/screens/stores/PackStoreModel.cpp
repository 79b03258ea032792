/*
 * Joins the probability lists of a section's three packs into one table, with a row for each unit.
 * setPack keeps the section and rebuilds the table at once, so the two members agree as long as
 * they are changed through it.
 */
#include "game/screens/stores/PackStoreModel.h"

#include "game/rules/lookups.h"

namespace {

using Odds = PopupPackProbabilities::PackProbabilities;

/// Of the heroes and ships that all three packs may hold; the best come first.
std::vector<Odds> oddsOf(const SectionPackTemplate& section) {
    // Empty both when the pack has no packet and when the unit isn't listed, so a listed chance of
    // 0 still counts as found.
    const auto chance = [&](std::size_t pack, const std::string& unit) -> std::optional<double> {
        const auto& packet = section.packs[pack]->items.front()->item->packet;
        if (!packet) return {};
        const auto found = findBy(packet->probabilities, &KXGEProbabilityPackTemplate::key, unit);
        return found ? std::optional(found->probability) : std::nullopt;
    };
    std::vector<Odds> table;
    const auto& basic = section.packs[0]->items.front()->item->packet;
    if (!basic) return table;
    for (const auto& entry : basic->probabilities) {
        const auto normal = chance(1, entry->key), deluxe = chance(2, entry->key);
        const auto unit = templates().getHeroTemplateByID(entry->key);
        if (normal && deluxe && unit)
            table.push_back({.id = entry->key,
                             .name = unit->shortName,
                             .tier = unit->tier->tier,
                             .basicProbability = entry->probability,
                             .normalProbability = *normal,
                             .deluxeProbabilities = *deluxe});
    }
    // The tier decides and the deluxe chance breaks ties: (5, 0.1) comes before (4, 0.9), and (5,
    // 0.2) before both. Units equal in both keep the order of the basic pack.
    std::ranges::stable_sort(table, std::greater(),
                             [](const Odds& unit) { return std::pair(unit.tier, unit.deluxeProbabilities); });
    return table;
}

}

void PackStoreModel::setPack(const SectionPackTemplatePtr& section) {
    pack = section;
    packProbabilities = oddsOf(*section);
}

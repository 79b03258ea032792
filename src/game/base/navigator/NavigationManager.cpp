/*
 * Puts together the bundles that open the screens made of pages: which pages there are, in what
 * order, and the parameters they read. Each function picks its pages and hands them to bundleOf(),
 * which stores them beside the other parameters under the navigator's key. The detail bundles keep
 * their unit under different keys, and detailUnit() reads it back from either. The store has the
 * most to decide, as it filters and orders sections that come from a server.
 */
#include "game/base/navigator/NavigationManager.h"

#include "game/base/navigator/NavigatorController.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/ScreensIds.h"
#include "game/rules/lookups.h"
#include "game/rules/templates/SectionPackTemplate.h"

namespace {

constexpr std::size_t PACKS_ON_A_PAGE = 3;

// The table is taken by value because the list of pages is added to it before it moves into the
// bundle.
ScreenBundleMVCPtr bundleOf(const char* screenId, const std::vector<Value>& pages, Table parameters) {
    const auto bundle = make<ScreenBundleMVC>(screenId);
    parameters.set(NavigatorController::EXTRA_PARAM_NAVIGATOR_ITEMS, std::make_shared<List>(pages));
    bundle->options.extraParams = std::make_shared<Table>(std::move(parameters));
    return bundle;
}

// The cast is unchecked, so every section passed in must really be a SectionPackTemplate.
const std::string& generationOf(const KXGESectionPackTemplatePtr& section) {
    return static_cast<const SectionPackTemplate&>(*section).generation;
}

bool isOfOwnSide(const KXGESectionPackTemplatePtr& section) {
    return generationOf(section) == clientData().seletedGenerationOnStart;
}

/// Data come from a server: what can't be shown or opened is left out.
bool isUsable(const KXGEPackTemplatePtr& pack) {
    // The order of the tests counts: front() may only be called once the list is known not to be
    // empty. Just the first item is examined.
    return pack && !pack->items.empty() && pack->items.front()->item;
}

/// Packs with units of the other generation are left out until the player may use them.
bool isOpen(const KXGESectionPackTemplatePtr& section) {
    return generationOf(section).empty() || !clientData().generationLocked || isOfOwnSide(section);
}

}

ScreenBundleMVCPtr NavigationManager::rewardsBundle(const EventPVPTemplatePtr& event) {
    return bundleOf(
        ScreensIds::REWARDS, {ScreensIds::REWARDS_POINTS, ScreensIds::REWARDS_POSITION},
        {{GlobalConstants::GP_ID_EVENT_SELECTED, event->id}, {GlobalConstants::EVENT_ROUND, event}});
}

ScreenBundleMVCPtr NavigationManager::rankingBundle(const EventPVPTemplatePtr& event, int playerPosition) {
    std::vector<Value> pages{ScreensIds::RANKING_TOP};
    // The player's own page goes in front of the top. Position 7 gives the user page and then the
    // top; 0 or less gives the top alone.
    if (playerPosition > 0) pages.insert(pages.begin(), ScreensIds::RANKING_USER);
    return bundleOf(
        ScreensIds::RANKING, pages,
        {{GlobalConstants::GP_ID_EVENT_SELECTED, event->id}, {GlobalConstants::EVENT_ROUND, event}});
}

ScreenBundleMVCPtr NavigationManager::starshipDetailBundle(const ShipVOPtr& ship, int indexScroll,
                                                           const Value& pendingId) {
    std::vector<Value> pages{ScreensIds::STARSHIP_STATS, ScreensIds::STARSHIP_FEATURES};
    // The compartments come last, so leaving them out for a card or a ship without free slots
    // doesn't shift the index of the other pages.
    if (ship->hasCompartmentSlotsAvailable() && pendingId.isNone())
        pages.push_back(ScreensIds::STARSHIP_COMPARTMENT);
    return bundleOf(ScreensIds::STARSHIP_DETAIL, pages,
                    {{GlobalConstants::EXPAR_STARSHIP_SELECTED, ship},
                     {PENDING_ID, pendingId},
                     {NavigatorController::EXTRA_PARAM_NAVIGATOR_INDEX_SCROLL, indexScroll}});
}

ScreenBundleMVCPtr NavigationManager::characterDetailBundle(const KXGEHeroVOPtr& hero, int indexScroll,
                                                            const Value& pendingId) {
    return bundleOf(ScreensIds::CHARACTER_DETAIL,
                    {ScreensIds::CHARACTER_STATS, ScreensIds::CHARACTER_SKILLS, ScreensIds::CHARACTER_FEATS},
                    {{CPAR_DETAIL_HERO, hero},
                     {PENDING_ID, pendingId},
                     {NavigatorController::EXTRA_PARAM_NAVIGATOR_INDEX_SCROLL, indexScroll}});
}

KXGEHeroVOPtr NavigationManager::detailUnit(const Table& extraParams) {
    // Each detail bundle sets only one of the two keys, so a missing hero means that a ship may
    // have been asked for.
    const Value& hero = extraParams.get(CPAR_DETAIL_HERO);
    return (hero.isNone() ? extraParams.get(GlobalConstants::EXPAR_STARSHIP_SELECTED) : hero)
        .object<KXGEHeroVO>();
}

ScreenBundleMVCPtr NavigationManager::storeBundle(const Value& selectedPackId) {
    auto packs = getModel<TemplatesModel>()->getSectionPacksByType("packs");
    // Sections of the player's own generation come first, and within both groups the order from
    // the model is kept. With B and C as the own ones, A, B, C becomes B, C, A.
    std::ranges::stable_partition(packs, isOfOwnSide);
    std::vector<Value> pages, sections;
    for (const auto& section : packs) {
        // One bad pack drops its whole section, since a page needs exactly three that can be
        // shown.
        if (section->packs.size() != PACKS_ON_A_PAGE || !std::ranges::all_of(section->packs, isUsable) ||
            !isOpen(section))
            continue;
        // Both lists grow together, so a page and its section share an index. If C is dropped from
        // B, C, A, two pages remain, for B and A.
        pages.emplace_back(ScreensIds::PACK_STORE);
        sections.emplace_back(section);
    }
    const auto bundle = bundleOf(ScreensIds::PACK_STORE_NAVIGATOR, pages,
                                 {{SECTION_PACKS, std::make_shared<List>(sections)}});
    // Goes into the global parameters, unlike the sections, and is set even when no pack was
    // chosen; the value is then none.
    bundle->globalParams.set(GlobalConstants::GP_SELECTED_PACK_ID, selectedPackId);
    return bundle;
}

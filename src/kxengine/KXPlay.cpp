/*
 * Gathers the gems destroyed outside the matches by label, and builds new match objects from them
 * at each request, so a gem added later appears in the next result.
 */
#include "kxengine/KXPlay.h"

bool KXPlay::isMatched(Cell cell) const {
    return std::ranges::any_of(matches, [&](const KXMatchPtr& match) { return match->holds(cell); });
}

void KXPlay::addGemToDestroy(const KXGemPtr& gem) {
    gemsToDestroy.edit(gem->type()).push_back(gem);
}

KXMatches KXPlay::getAdditionalMatches() const {
    KXMatches additional;
    for (const auto& [label, gems] : gemsToDestroy) {
        const auto match = make<KXMatch>(label);
        match->generatePA = generatePA;
        // addPosition skips a cell it already holds, so a gem added twice counts once.
        for (const KXGemPtr& gem : gems)
            match->addPosition(gem->pos());
        additional.push_back(match);
    }
    return additional;
}

KXMatches KXPlay::allMatches() const {
    KXMatches all = matches;
    std::ranges::copy(getAdditionalMatches(), std::back_inserter(all));
    return all;
}

/*
 * Answers what the waiting cards would bring if sold now, and where the chosen one stands.
 */
#include "game/screens/units/RosterModel.h"

#include "engine/models/timing/KXGETimingService.h"
#include "engine/registry/KXGEModelContainer.h"

int RosterModel::sellAllPrice() const {
    const double now = getModel<KXGETimingService>()->getTime();
    int price = 0;
    for (const auto& card : cards)
        if (!card->hasExpired(now)) price += card->sellingPrice();
    return price;
}

int RosterModel::recruitedPendingPosition() const {
    const auto card = std::ranges::find(cards, recruitedPendingId, &KXGEPendingHeroVO::id);
    // An empty list gives 0 too, so check for cards before using it as an index.
    return card == cards.end() ? 0 : static_cast<int>(card - cards.begin());
}

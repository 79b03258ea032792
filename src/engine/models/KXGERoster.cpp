/*
 * Counts kits and unexpired cards afresh at each call.
 */
#include "engine/models/KXGERoster.h"

#include "engine/models/save/KXGESavegameModel.h"
#include "engine/models/timing/KXGETimingService.h"
#include "engine/registry/KXGEModelContainer.h"

int KXGERoster::kits() const {
    // A negative amount counts as none. There must be a save game in force.
    return std::max(0, getModel<KXGESavegameModel>()->currentSaveGame->getItemAmount(names.kit));
}

int KXGERoster::numWaitingCards() const {
    return static_cast<int>(std::ranges::count_if(cards(), [](const KXGEPendingHeroVOPtr& card) {
        return !card->hasExpired(getModel<KXGETimingService>()->getTime());
    }));
}

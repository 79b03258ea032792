/*
 * Adds up coins, item uses and play time in the client data of the current save game, from the
 * hub's reports and a timer that runs once a second. The client data are looked up anew each time,
 * because every save replaces them; without a save game nothing is counted.
 */
#include "engine/models/stats/KXGEClientDataStats.h"

#include "engine/models/save/KXGESavegameModel.h"
#include "platform/lattice/Juggler.h"

namespace {

KXGEClientDataVOPtr clientData() {
    const auto savegame = getModel<KXGESavegameModel>()->currentSaveGame;
    return savegame ? savegame->clientData : nullptr;
}

lattice::AnimationPtr counting; // only the newest handler counts

}

void KXGEClientDataStats::init() {
    KXGEBaseStatHandler::init();
    // The timer of an earlier handler goes first, or both would count the same seconds.
    lattice::juggler().remove(counting);
    counting = lattice::juggler().repeatCall(this, 1, [this] { countSecond(); });
}

void KXGEClientDataStats::initializeListeners() {
    const std::pair<const char*, double KXGEClientDataVO::*> totals[] = {
        {KXGEStatsEvent::USE_HARD_COIN, &KXGEClientDataVO::totalSpentHardCoin},
        {KXGEStatsEvent::RECEIVE_HARD_COIN, &KXGEClientDataVO::totalEarnedHardCoin},
        {KXGEStatsEvent::USE_SOFT_COIN, &KXGEClientDataVO::totalSpentSoftCoin},
        {KXGEStatsEvent::RECEIVE_SOFT_COIN, &KXGEClientDataVO::totalEarnedSoftCoin},
    };
    statsManager()->addEventListener(KXGEStatsEvent::USE_ITEM, this, &KXGEClientDataStats::onItemUsed);
    for (const auto& [type, total] : totals)
        statsManager()->addEventListener(type, this, [total = total](Event& event) {
            if (const auto data = clientData()) (*data).*total += toInteger(event.data["coins"]);
        });
}

void KXGEClientDataStats::countSecond() {
    const auto data = clientData();
    if (!data) return;
    // The first call takes up the stored total and later ones write it: from 120, the second call
    // stores 121.
    if (_seconds == 0)
        _seconds = data->secondsPlayed;
    else
        data->secondsPlayed = _seconds;
    ++_seconds;
}

void KXGEClientDataStats::onItemUsed(Event& event) {
    const auto data = clientData();
    if (!data) return;
    const std::string& item = event.data["itemId"].text();
    ++data->itemsConsumed.edit(item); // uses, whatever their amounts
}

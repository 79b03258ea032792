#include "engine/models/KXGEGameManager.h"

#include "engine/models/save/KXGESavegameModel.h"
#include "engine/registry/KXGEModelContainer.h"
#include "kestrova/ErrorCode.h"

// What the player buys and sells. Answers get lost, and games end before they come. So each trade has an id:
// the game stores it with what is to be delivered, the back end with what was paid.

void KXGEGameManager::askForTrade(const std::string& id, const KXGETrade& trade, const Request& request,
                                  const Done& done, const Failed& failed) {
    const auto earlier = unsettledTrades();
    if (earlier.empty()) return sendTrade(id, trade, request, done, failed);
    // The player may ask again for what was paid already: the answer to a save tells.
    const auto goOn = [=, self = shared(this)] {
        for (const auto& [earlierId, one] : earlier)
            if (saveGame().hasTraded(earlierId)) return one == trade ? done() : failed({});
        self->sendTrade(id, trade, request, done, failed);
    };
    updateSavegame(goOn, failed);
}

void KXGEGameManager::sendTrade(const std::string& id, const KXGETrade& trade, const Request& request,
                                const Done& done, const Failed& failed) {
    _tradesAsked.insert(id);
    clientData().tradesUnderway.set(id, trade);
    getModel<KXGESavegameModel>()->keep();
    request(done, [=, self = shared(this)](const std::string& code) {
        if (ErrorCode::isRefusal(code)) {
            self->closeTrade(id, false);
            return failed(code);
        }
        self->_tradesAsked.erase(id);
        self->updateSavegame([=] { saveGame().hasTraded(id) ? done() : failed(code); }, failed);
    });
}

void KXGEGameManager::settleTrades() {
    const auto unsettled = unsettledTrades();
    if (unsettled.empty()) return;
    for (const auto& [id, trade] : unsettled)
        closeTrade(id, saveGame().hasTraded(id));
    updateSavegame({}, {}, false);
}

Dictionary<KXGETrade> KXGEGameManager::unsettledTrades() const {
    Dictionary<KXGETrade> unsettled;
    for (const auto& [id, trade] : clientData().tradesUnderway)
        if (!_tradesAsked.contains(id)) unsettled.set(id, trade);
    return unsettled;
}

void KXGEGameManager::closeTrade(const std::string& id, bool isPaid) {
    _tradesAsked.erase(id);
    const KXGETrade trade = clientData().tradesUnderway[id];
    if (clientData().tradesUnderway.remove(id) && isPaid) deliver(trade);
}

void KXGEGameManager::deliver(const KXGETrade& trade) const {
    for (const std::string& id : trade.targets) {
        if (trade.kind == KXGETrade::SALE_OF_CARDS)
            for (const KXGERoster* roster : rosters())
                roster->removeCard(id);
        if (const auto unit = getUnit(id)) deliverTo(*unit, trade);
    }
}

void KXGEGameManager::deliverTo(KXGEHeroVO& unit, const KXGETrade& trade) const {
    if (trade.kind == KXGETrade::SALE) rosterOf(*unit.heroTemplate()).remove(unit.id);
    if (trade.kind == KXGETrade::EVOLUTION)
        unit.setNumEvolutions(std::max(unit.numEvolutions(), trade.value));
    if (trade.kind == KXGETrade::LEVEL && unit.currentLevel() < trade.value) {
        const int wounds = unit.maxHP() - unit.currentHP();
        unit.setCurrentLevel(trade.value);
        unit.setCurrentHP(unit.maxHP() - wounds);
    }
}

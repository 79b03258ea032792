#include "engine/models/KXGEGameManager.h"

#include "engine/models/save/KXGESavegameModel.h"
#include "engine/registry/KXGEModelContainer.h"
#include "kestrova/ErrorCode.h"

// What the player buys and sells. Answers get lost, and games end before they come. So each trade has an id:
// the game stores it with what is to be delivered, the back end with what was paid.

namespace {

bool isSale(const KXGETrade& trade) {
    return trade.kind == KXGETrade::SALE || trade.kind == KXGETrade::SALE_OF_CARDS;
}

/// Only one of them can have what the player saw when asking.
bool excludeEachOther(const KXGETrade& one, const KXGETrade& other) {
    return (one.kind == other.kind || isSale(one) || isSale(other)) &&
           std::ranges::any_of(one.targets,
                               [&](const std::string& id) { return contains(other.targets, id); });
}

}

void KXGEGameManager::runOnce(const KXGETrade& trade, const Request& request, const Done& onSuccess,
                              const Failed& onError) {
    for (RunningTrade& running : _runningTrades) {
        if (running.trade == trade) {
            running.askers.emplace_back(onSuccess, onError);
            return;
        }
        if (excludeEachOther(running.trade, trade)) return onError(NOT_POSSIBLE_OPERATION_ERROR);
    }

    _runningTrades.push_back({trade, {{onSuccess, onError}}});
    const auto end = [trade, self = shared(this)] {
        const auto ended = std::ranges::find(self->_runningTrades, trade, &RunningTrade::trade);
        auto askers = std::move(ended->askers);
        self->_runningTrades.erase(ended);
        return askers;
    };
    request(
        [end] {
            for (const auto& [succeed, fail] : end())
                succeed();
        },
        [end](const std::string& error) {
            for (const auto& [succeed, fail] : end())
                fail(error);
        });
}

bool KXGEGameManager::isCardForSale(const KXGERoster& roster, std::string_view templateId) const {
    return std::ranges::any_of(_runningTrades, [&](const RunningTrade& running) {
        return running.trade.kind == KXGETrade::SALE_OF_CARDS &&
               std::ranges::any_of(running.trade.targets, [&](const std::string& id) {
                   const auto card = roster.getCard(id);
                   return card && card->heroTemplateID() == templateId;
               });
    });
}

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

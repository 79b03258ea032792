#include "engine/models/KXGEGameManager.h"

#include "engine/models/save/KXGESavegameModel.h"
#include "engine/registry/KXGEModelContainer.h"
#include "kestrova/ErrorCode.h"

// What the player buys and sells. Answers get lost or late, games end before they come, and another device
// may go on with the same save game. So each trade has an id: the game notes it with what is to be delivered,
// the back end with what was paid. A note is
//
//     asked        while the answer may still come,
//     open         once nobody waits for it. The next save names it, and only that save's answer closes it:
//                  it was paid, or it never will be;
//     paid         and delivered at once, to each copy of the client data that lacks it;
//     forgotten    as soon as the back end has client data with the delivery.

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

bool KXGEGameManager::isUnitForSale(const std::string& id) const {
    return std::ranges::any_of(_runningTrades, [&](const RunningTrade& running) {
        return running.trade.kind == KXGETrade::SALE && contains(running.trade.targets, id);
    });
}

bool KXGEGameManager::isForSale(const KXGERoster& roster, const std::string& templateId) const {
    if (isUnitForSale(templateId)) return true;
    return std::ranges::any_of(_runningTrades, [&](const RunningTrade& running) {
        return running.trade.kind == KXGETrade::SALE_OF_CARDS &&
               std::ranges::any_of(running.trade.targets, [&](const std::string& id) {
                   const auto card = roster.getCard(id);
                   return card && card->heroTemplateID() == templateId;
               });
    });
}

bool KXGEGameManager::mayHaveTraded(std::string_view kind) const {
    return std::ranges::any_of(
        openTrades(), [kind](const std::string& id) { return clientData().tradesUnderway[id].kind == kind; });
}

void KXGEGameManager::askForTrade(const std::string& id, const KXGETrade& trade, const Request& request,
                                  const Done& done, const Failed& failed) {
    const Ids open = openTrades();
    if (open.empty()) return sendTrade(id, trade, request, done, failed);
    // The player may ask again for what was paid already: the answer to a save tells.
    const auto notes = clientData().tradesUnderway;
    const auto goOn = [=, self = shared(this)] {
        for (const std::string& earlier : open) {
            if (!saveGame().hasTraded(earlier)) continue;
            if (notes[earlier] == trade) return done();
            if (excludeEachOther(notes[earlier], trade)) return failed({});
        }
        self->sendTrade(id, trade, request, done, failed);
    };
    updateSavegame(goOn, failed);
}

void KXGEGameManager::sendTrade(const std::string& id, const KXGETrade& trade, const Request& request,
                                const Done& done, const Failed& failed) {
    _tradesAsked.insert(id);
    clientData().tradesUnderway.set(id, trade);
    getModel<KXGESavegameModel>()->keep();
    const auto succeed = [=, self = shared(this)] {
        self->_tradesAsked.erase(id);
        if (clientData().tradesUnderway.has(id)) clientData().tradesUnderway.edit(id).isPaid = true;
        self->settleTrades();
        done();
    };
    request(succeed, [=, self = shared(this)](const std::string& code) {
        self->_tradesAsked.erase(id);
        if (ErrorCode::isRefusal(code)) {
            clientData().tradesUnderway.remove(id);
            return failed(code);
        }
        const auto tell = [=] { saveGame().hasTraded(id) ? succeed() : failed(code); };
        self->updateSavegame(tell, tell);
    });
}

KXGEGameManager::Ids KXGEGameManager::openTrades() const {
    Ids open;
    for (const auto& [id, trade] : clientData().tradesUnderway)
        if (!trade.isPaid && !_tradesAsked.contains(id)) open.push_back(id);
    return open;
}

void KXGEGameManager::settleTrades(const Ids& named, const Value& storedClientData) const {
    auto& notes = clientData().tradesUnderway;
    bool hasChanged = false;
    for (const std::string& id : fromValue<Ids>(storedClientData["delivered"]))
        hasChanged |= notes.remove(id) || clientData().unitsUnderway.remove(id);
    for (const std::string& id : named)
        if (notes.has(id) && !notes[id].isPaid && !saveGame().hasTraded(id)) hasChanged |= notes.remove(id);
    for (const auto& [id, trade] : notes) {
        const bool isPaid = trade.isPaid || saveGame().hasTraded(id); // also when the log-in tells it
        if (!isPaid || !clientData().noteDelivery(id)) continue;
        notes.edit(id).isPaid = true;
        hasChanged = true;
        deliver(trade);
    }
    if (hasChanged) getModel<KXGESavegameModel>()->keep();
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

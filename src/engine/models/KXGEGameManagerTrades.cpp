#include "engine/models/KXGEGameManager.h"

#include "engine/models/KXGETemplatesModel.h"
#include "engine/models/save/KXGESavegameModel.h"
#include "engine/registry/KXGEModelContainer.h"
#include "kestrova/ErrorCode.h"

// What the player does with units. Answers get lost or late, games end before they come, and another device
// may go on with the same save game. So each trade has an id, under which it is made once:
//
//     asked        while the answer may still come: this device has a note of it;
//     open         once nobody waits for it. The next save names it, and only that save's answer closes it:
//                  it was accepted, or it never will be;
//     accepted     The save game names what is to be delivered, and each device does so in its client data.
//                  As soon as the back end has some with the delivery, it forgets it.
//
// Older back ends name no deliveries. Then the game also notes what a pack or a reward is about to bring, and
// it has come once they are gone. After a lost answer a note stays until the back end has the delivery.
//
// What needs no answer, like recruiting, is done at once. Only if its save gets lost there is a note, so that
// it outlives another device's client data.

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
    if (!hasNotes()) return sendTrade(id, trade, request, done, failed);
    // The player may ask again for what was accepted already: the answer to a save tells. And other devices
    // have to know the unit that the trade is for.
    const Ids open = openTrades();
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
        self->deliverOnce(id, trade); // an older back end names no deliveries
        clientData().tradesUnderway.remove(id);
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
        if (!trade.isPaid && !trade.bringsUnits() && !_tradesAsked.contains(id)) open.push_back(id);
    return open;
}

bool KXGEGameManager::hasNotes() const {
    return std::ranges::any_of(clientData().tradesUnderway, [this](const auto& note) {
        const bool isOpen = !note.second.isPaid && !note.second.bringsUnits();
        return (isOpen || contains(clientData().delivered, note.first)) && !_tradesAsked.contains(note.first);
    });
}

void KXGEGameManager::noteDone(const std::string& id, const KXGETrade& trade) const {
    KXGETrade note = trade;
    note.isPaid = true;
    clientData().tradesUnderway.set(id, note);
    settleTrades(); // another device's client data may have come in between
}

void KXGEGameManager::settleTrades(const Ids& named, const Value& storedClientData) const {
    auto& notes = clientData().tradesUnderway;
    bool hasChanged = false;
    for (const auto& [id, trade] : saveGame().deliveries)
        hasChanged |= deliverOnce(id, trade);
    const Ids stored = fromValue<Ids>(storedClientData["delivered"]);
    for (const auto& [id, trade] : Dictionary<KXGETrade>(notes)) {
        const bool isAccepted = saveGame().hasTraded(id); // also when the log-in tells it
        const bool isTaken = trade.bringsUnits() && !saveGame().holds(id);
        KXGETrade paid = trade;
        paid.isPaid |= isAccepted || (isTaken && !saveGame().namesDeliveries);
        if (paid.isPaid) hasChanged |= deliverOnce(id, paid);
        // What no deliveries name, only this device can bring up.
        const bool isLeftToOthers = isAccepted && (!trade.isForUnits() || saveGame().deliveries.has(id));
        const bool isClosed = !paid.isPaid && (contains(named, id) || isTaken);
        if (contains(stored, id) || isLeftToOthers || isClosed) {
            hasChanged |= notes.remove(id);
        } else if (paid != trade) {
            notes.set(id, paid);
            hasChanged = true;
        }
    }
    if (hasChanged) getModel<KXGESavegameModel>()->keep();
}

bool KXGEGameManager::deliverOnce(const std::string& id, const KXGETrade& trade) const {
    constexpr std::size_t KEPT = 50;
    Ids& delivered = clientData().delivered;
    const KXGETrade missing = unknownUnitsOf(trade);
    if (contains(delivered, id) || (!missing.targets.empty() && missing.targets == trade.targets))
        return false;

    const auto isForgettable = [](const std::string& old) {
        return !saveGame().deliveries.has(old) && !clientData().tradesUnderway.has(old);
    };
    if (delivered.size() >= KEPT)
        if (const auto oldest = std::ranges::find_if(delivered, isForgettable); oldest != delivered.end())
            delivered.erase(oldest);
    delivered.push_back(id);
    deliver(trade);
    if (!missing.targets.empty()) clientData().tradesUnderway.set(id + "+", missing);
    return true;
}

void KXGEGameManager::noteUnnamed(const std::string& id, const KXGETrade& trade) const {
    if (saveGame().namesDeliveries) return;
    clientData().tradesUnderway.set(id, trade);
    getModel<KXGESavegameModel>()->keep();
}

/// Those that the data files lack arrive once they are there again.
KXGETrade KXGEGameManager::unknownUnitsOf(const KXGETrade& trade) {
    KXGETrade missing = trade;
    missing.isPaid = true;
    std::erase_if(missing.targets, [&](const std::string& id) {
        return !trade.bringsUnits() || getModel<KXGETemplatesModel>()->getHeroTemplateByID(id);
    });
    return missing;
}

void KXGEGameManager::deliver(const KXGETrade& trade) const {
    for (const std::string& id : trade.targets) {
        if (trade.bringsUnits()) {
            receiveUnit(id, trade);
            continue;
        }
        for (const KXGERoster* roster : rosters())
            if (const auto card = roster->getCard(id)) useCard(*roster, *card, trade);
        if (const auto unit = getUnit(id)) deliverTo(*unit, trade);
    }
}

void KXGEGameManager::receiveUnit(const std::string& templateId, const KXGETrade& trade) const {
    const auto unit = getModel<KXGETemplatesModel>()->getHeroTemplateByID(templateId);
    if (!unit) return;
    const KXGERoster& roster = rosterOf(*unit);
    if (trade.kind == KXGETrade::UNITS && roster.freeSlots() > 0 && !roster.getUnit(templateId))
        roster.add(unit);
    else
        roster.addCard(unit, trade.date > 0 ? trade.date : now());
}

void KXGEGameManager::useCard(const KXGERoster& roster, const KXGEPendingHeroVO& card,
                              const KXGETrade& trade) const {
    const auto unit = roster.getUnit(card.heroTemplateID());
    if (trade.kind == KXGETrade::SALE_OF_CARDS) roster.removeCard(card.id());
    if (trade.kind == KXGETrade::EVOLUTION_BY_CARD && unit) {
        const int before = unit->numEvolutions();
        unit->setNumEvolutions(before + 1);
        if (unit->numEvolutions() > before) roster.removeCard(card.id()); // else it was completed elsewhere
    }
    if (trade.kind == KXGETrade::RECRUITING && !unit) {
        roster.add(card.heroTemplate());
        roster.removeRecruited(card);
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
    if (trade.kind == KXGETrade::POWER && unit.availablePowerLevels() > 0) {
        if (!unit.getPowerById(trade.item))
            unit.powers.push_back(
                make<KXGEPowerVO>(getModel<KXGETemplatesModel>()->getPowerTeamplateByID(trade.item), 0));
        int& level = unit.getPowerById(trade.item)->level;
        level = std::max(level, trade.value);
    }
}

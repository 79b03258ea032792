/*
 * Provides a logged-in player and a back end that plays along, for tests of the game's rules. A
 * rule sends requests, which wait in the back end until accept answers them; the outcome is then
 * collected through the done and failed callbacks. The document stands for the state on the
 * server: logging in reads it, and each answer is built from it. The standing clock shows 1000,
 * the same as lastHealthUpdateTimestamp, so no time for healing has passed at the start.
 */
#pragma once

#include "game/rules/GlobalModel.h"
#include "game/rules/save/CurrentMatch.h"
#include "tests/game/SaveGameDoubles.h"

/// A player with two heroes and two ships, a healthy and a wounded one of each, and a back end that waits.
struct RulesTest : SaveGameTest {
    // In milliseconds: 86'400'000 / 48 = 1'800'000.
    static constexpr double DAY = 86'400'000, HALF_HOUR = DAY / 48;

    std::shared_ptr<GameManager> rules = make<GameManager>();
    std::shared_ptr<GlobalModel> global = make<GlobalModel>();
    std::string outcome; // of the last rule: "done" or its error
    // Both callbacks append, so a rule that reports twice shows as "donedone". A test that runs
    // several rules has to clear the outcome between them.
    Callback<> done = [this] { outcome += "done"; };
    Callback<std::string> failed = [this](const std::string& error) { outcome += error; };

    /// What the back end has of the player, apart from the client data.
    Value document = json(R"({
        '_id': 'a1', 'coins': {'coins': 1000, 'premium': 10},
        'items': {'hero-slot': 3, 'ship-slot': 2, 'item_heal_hero': 5, 'item_heal_ship': 1, 'cannon-light': 2},
        'campaign': {'vey': {'vey-1': {'vey-1-1': {'numCompleted': 1}}}},
        'clientData': {
            'heroes': [{'id': 'dovan-1', 'templateId': 'dovan-1', 'currentHP': 110},
                       {'id': 'grathok-1', 'templateId': 'grathok-1', 'currentHP': 7}],
            'ships': [{'id': 'solvanteer-1', 'templateId': 'solvanteer-1', 'currentHP': 9999, 'currentShield': 0},
                      {'id': 'talonwing-1', 'templateId': 'talonwing-1', 'currentHP': 1}],
            'pendingHeroes': [{'id': 'tessik-1', 'creationDate': 1000}],
            'seletedGenerationOnStart': 'vey', 'lastHealthUpdateTimestamp': 1000}
    })");

    RulesTest() {
        KXGEModelContainer::instance().setModel(GameManager::KEY, rules);
        KXGEModelContainer::instance().setModel(GlobalModel::KEY, global);
        logIn();
    }
    // Clears what the device has kept before loading, so the player is purely what the document
    // says.
    void logIn() {
        savegames->clear();
        startAgain();
    }
    /// With what the device has kept.
    void startAgain() {
        const auto user = make<UserData>();
        user->userRawData = Value::newTable({{"displayName", "Anonymous7"}});
        user->savegames = Value::newList({document});
        savegames->initFromUserData(user, {});
    }
    /// Then dovan-1 and grathok-1 can be sold: the last hero of a story stays.
    void addComrades() {
        for (const char* hero : {"{'id': 'brannor-1', 'templateId': 'brannor-1', 'currentHP': 100}",
                                 "{'id': 'pellam-1', 'templateId': 'pellam-1', 'currentHP': 100}"})
            document["clientData"]["heroes"].list()->push_back(json(hero));
        // Four heroes don't fit into the three slots of the document, so the slots grow before the
        // player is read again.
        document["items"].table()->set("hero-slot", 5);
        logIn();
    }
    ClientDataVO& data() const { return savegames->clientData(); }
    KXGEHeroVO& dovan() const { return *data().getHero("dovan-1"); }
    ShipVO& solvanteer() const { return *data().getShip("solvanteer-1"); }

    /// The back end accepts everything, also what follows from it. Gives the actions in their order.
    std::vector<std::string> accept() {
        std::vector<std::string> actions;
        // An answer may send further requests, so the loop runs until none are left rather than
        // over a fixed number.
        while (!backEnd->requests.empty()) {
            // Has to be a copy taken out before the answer: the answer may append to the list,
            // which could move its elements.
            const auto request = backEnd->requests.front();
            backEnd->requests.erase(backEnd->requests.begin());
            actions.push_back(request.action);
            // The document takes over the number of saves before it answers, so that later answers
            // carry it as well.
            if (request.action == "save")
                document["clientData"].table()->set("saves",
                                                    request.params["savegame"]["clientData"]["saves"]);
            request.succeed(answerTo(request));
        }
        return actions;
    }
    /// It has the client data that were sent, and names what is to be delivered.
    Value answerTo(const BackEnd::Request& request) const {
        // A copy of the outer table alone: setting a key in the answer leaves the document as it
        // is, but nested tables are still shared.
        const auto answer = std::make_shared<Table>(*document.table());
        if (request.action == "save") answer->set("clientData", request.params["savegame"]["clientData"]);
        const Value waiting = document["deliveries"];
        // Copied deeply because bring writes into this table, which would otherwise change the
        // document for the answers that follow.
        const Value deliveries = waiting.isTable() ? deepCopy(waiting) : Value::newTable();
        const auto bring = [&](const Value& source, const char* kind, const Value& units) {
            deliveries.table()->set(source["_id"].text(),
                                    Value::newTable({{"kind", kind}, {"targets", units}}));
        };
        if (request.action == "consumePacket")
            document["packets"].forEach([&](const std::string&, const Value& packet) {
                if (packet["_id"] == request.params["packetId"]) bring(packet, "cards", packet["heroes"]);
            });
        if (request.action == "consumeRewards")
            document["rewards"].forEach([&](const std::string&, const Value& reward) {
                const Value units = Value::newList();
                reward["elems"]["heroes"].forEach([&](const std::string&, const Value& unit) {
                    // A unit with numElems 2 is listed twice, since the delivery names each piece
                    // by itself.
                    for (int i = 0; i < toInteger(unit["numElems"]); ++i)
                        units.list()->push_back(unit["key"]);
                });
                // Rewards that the request doesn't name are left out.
                if (contains(fromValue<GameManager::Ids>(request.params["rewards"]), reward["_id"].text()))
                    bring(reward, "units", units);
            });
        answer->set("deliveries", deliveries);
        if (request.action == "refillItem") {
            // For since 1000 and amount 2 this gives 1000 + 2 * 1'800'000 = 3'601'000.
            const double grown =
                toNumber(request.params["since"]) + toNumber(request.params["amount"]) * HALF_HOUR;
            answer->set("grownUntil", Value::newTable({{request.params["itemId"].text(), grown}}));
        }
        return answer;
    }
    /// What the next save would send.
    Value saved() {
        // Puts a save at the end of the requests. It is read and taken back below without an
        // answer, so requests already waiting stay untouched.
        savegames->updateSavegame();
        const Value sent = backEnd->requests.back().params["savegame"];
        // These belong to the bookkeeping of saves; without them the result shows the state of the
        // player.
        for (const char* countOfSaves : {"saves", "saveId", "earlierRuns", "delivered"})
            sent["clientData"].table()->remove(countOfSaves);
        backEnd->requests.pop_back();
        return sent;
    }
};

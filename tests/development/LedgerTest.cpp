/*
 * Compares two counts of cards and levels: one read from each device's stored save game, the other
 * booked whenever a request succeeds. A device's deed goes through a line that draws the request's
 * fate, and from there to the player, who signs it, has it answered within the process and books
 * it. Late requests wait with the player until the test lets them go. Both devices share one model
 * container and one store name, so a device has to put its own models in place before it acts.
 */
#include "backend/SaveGame.h"
#include "platform/core/Json.h"
#include "platform/runtime/Hashes.h"
#include "tests/backend/SampleBackEnd.h"
#include "tests/game/SaveGameDoubles.h"

// A player does at random what costs or brings something, on two devices, while requests and answers get lost
// or late. A ledger beside it counts what the back end has accepted: all of it must arrive, once, on each
// device.

namespace {

using backend::Json;

/// By the templates of units: an evolution is worth a card, and so is the unit itself.
struct Ledger {
    // The levels are those gained above a unit's initial one.
    std::map<std::string, std::int64_t> cards, levels;

    static Ledger of(const Json& clientData, const backend::Catalogue& catalogue) {
        Ledger owned;
        for (const char* list : {"heroes", "ships"})
            for (const Json& unit : clientData.at(list)) {
                const std::string id = unit.at("templateId");
                const backend::Tier& tier = catalogue.units.at(id).tier;
                std::int64_t level = tier.initialLevel;
                // The level follows from the experience: starting at 1, a unit with enough for 3
                // but not for 4 ends at 3 and counts two gained levels. It never passes the
                // maximum.
                while (level < tier.maxLevel && tier.experienceFor(level + 1) <= unit.at("totalXP"))
                    ++level;
                // A unit with two evolutions counts as three cards.
                owned.cards[id] += 1 + unit.at("numEvolutions").get<std::int64_t>();
                owned.levels[id] += level - tier.initialLevel;
            }
        for (const char* list : {"pendingHeroes", "pendingShips"})
            for (const Json& card : clientData.at(list))
                ++owned.cards[card.at("id")];
        return owned;
    }
    // `before` is the save game as it was ahead of the request, since a pack's contents are looked
    // up in it by the pack's id. Actions not named here change neither count: a bought pack, for
    // example, counts only when it is opened.
    void add(const std::string& action, const Json& params, const Json& before) {
        if (action == "levelUpHero") ++levels[params.at("heroKey")];
        if (action == "upgradeHero") ++cards[params.at("heroKey")];
        if (action == "sellHero") --cards[params.at("heroKey")];
        if (action != "consumePacket") return;
        for (const Json& packet : before.at("packets"))
            if (packet.at("_id") == params.at("packetId"))
                for (const Json& unit : packet.at("heroes"))
                    ++cards[unit];
    }
    bool operator==(const Ledger&) const = default;
};

struct Player {
    SampleBackEnd backEnd{folders::source() + "/backend/players/begun.json"};
    std::string token;
    Ledger expected;
    std::vector<std::function<void()>> late;
    bool isConnected = false; // without losses

    std::string ask(const std::string& section, const std::string& action, const Value& params = {}) {
        const Value request =
            Value::newTable({{"controller", section}, {"action", action}, {"params", params}});
        if (!token.empty()) request.table()->set("accessToken", token);
        // Without a token there is no account yet whose save game could be read.
        const Json before = token.empty() ? Json() : document();
        const std::string answer =
            *backEnd.api.answer(runtime::base64(writeJson(request)),
                                backend::signature("localdevelkeys", section + action + token), "");
        const Value trade = params["tradeId"];
        // A trade listed before the request has been booked already. If its first answer was lost,
        // the game asks again with the same id and may get a success, but the ledger must not
        // count it twice.
        const bool isKnown = trade.isText() && before.contains("trades") &&
                             std::ranges::count(before.at("trades"), Json(trade.text())) > 0;
        if (!isKnown && answer.starts_with(R"({"success")"))
            expected.add(action, Json::parse(writeJson(params)), before);
        return answer;
    }
    Json document() { return Json::parse(backend::SaveGame::ofAccount(backEnd.world, 1)->document()); }
};

struct Line : ServiceRequest {
    Player& player;
    explicit Line(Player& owner) : ServiceRequest("", "", "", ""), player(owner) {}

    void load(const std::string& section, const std::string& action, Callback<Response> handler,
              const Value& data, const Value&) override {
        // The copy keeps the caller's data unchanged and holds the parameters as they were sent,
        // even if the request waits for a long time.
        const Value params = deepCopy(data);
        params.table()->set("client", client);
        // Refers to the player and not to this line, because a device that starts again gets a new
        // line while its late requests still wait.
        const auto send = [=, &owner = player] { return owner.ask(section, action, params); };
        enum Fate { ARRIVES = 3, ANSWER_LOST, LATE, LOST };
        // Everything from 0 to 3 arrives, so four requests in seven go well, and each of the three
        // mishaps has one chance in seven.
        const int fate = player.isConnected ? ARRIVES : randomInteger(0, LOST);
        if (fate == LATE) player.late.push_back(send);
        // Depends on the order of the fates: a late and a lost request look alike to the game, and
        // neither has reached the back end yet.
        if (fate >= LATE) return handler({.errorCode = ErrorCode::TRANSFER_ERROR});
        const Value answer = parseJson(send());
        // The back end has already acted on this one, though the game hears of a failure.
        if (fate == ANSWER_LOST) return handler({.errorCode = ErrorCode::TRANSFER_ERROR});
        const Value& error = answer["error"];
        handler(error.isNone() ? Response{.success = true, .rawData = answer}
                               : Response{.errorCode = error["code"].text(), .savegame = answer["savegame"]});
    }
};

struct Device {
    std::shared_ptr<runtime::Store> store; // the device's copy of the save game
    std::shared_ptr<KXGEKestrova> client;
    std::shared_ptr<SavegameModel> savegames;
    std::shared_ptr<GameManager> rules;

    void start(Player& player) {
        // Both devices use the same store name, so this one's copy is taken out before the store
        // is forgotten and put back after clearing. At the first start there is none, and the
        // device begins empty.
        const Value copy = store ? deepCopy(store->get("object")) : Value();
        runtime::Store::forgetAll();
        store = runtime::Store::open("savegame.json");
        store->clear();
        if (!copy.isNone()) store->set("object", copy);
        client = make<KXGEKestrova>(make<Line>(player));
        KXGEModelContainer::instance().setModel(Kestrova::KEY, client);
        savegames = make<SavegameModel>();
        rules = make<GameManager>();
        takeOver();
        const auto user = make<UserData>();
        // Asked directly and not through the line, so this request is never lost.
        user->savegames = parseJson(player.ask("users", "me"))["success"]["savegames"];
        savegames->initFromUserData(user, {});
    }
    void takeOver() const {
        auto& models = KXGEModelContainer::instance();
        models.setModel(Kestrova::KEY, client);
        models.setModel(SavegameModel::KEY, savegames);
        models.setModel(GameManager::KEY, rules);
    }
    void act() const {
        takeOver();
        const KXGERoster& roster = randomInteger(0, 1) ? Rosters::heroes() : Rosters::ships();
        // Picks at most one of each kind. Where there is none, the deed that needs it does
        // nothing.
        const auto units = randomPart(roster.units(), 1);
        const auto cards = randomPart(roster.cards(), 1);
        const auto packets = randomPart(savegames->saveGame()->packets, 1);
        const std::function<void()> deeds[]{
            [&] { rules->purchasePacket(getModel<TemplatesModel>()->getPackById("recruits-basic"), {}); },
            [&] {
                if (!packets.empty()) rules->consumeHeroPacket(packets.front(), {});
            },
            [&] {
                if (!units.empty()) rules->levelUpHeroOrShip(roster, units.front()->id, {}, {});
            },
            [&] {
                if (!units.empty()) rules->upgrateHeroOrShip(roster, units.front()->id, {}, {});
            },
            [&] {
                if (!cards.empty()) rules->addHeroOrShipToTemplate(roster, cards.front()->id(), {}, {});
            },
            [&] {
                if (!cards.empty()) rules->sellPendingHeroOrShip(roster, cards.front()->id(), {}, {});
            },
        };
        deeds[randomInteger(0, std::size(deeds) - 1)]();
    }
    // Reads the stored copy, not the models in memory, because that is what a device still has
    // after a new start.
    Ledger owned(const Player& player) const {
        return Ledger::of(Json::parse(writeJson(store->get("object")["clientData"])),
                          player.backEnd.catalogue);
    }
};

}

struct LedgerTest : SaveGameTest {};

TEST_F(LedgerTest, WhatIsAcceptedArrivesOnceOnEachDevice) {
    constexpr int GAMES = 30, STEPS = 20;
    for (int game = 0; game < GAMES; ++game) {
        SCOPED_TRACE(game);
        // The game's number seeds both sources of chance, so a failing game can be repeated by its
        // number.
        core::seedChance(game);
        Player player;
        player.backEnd.world.random.seed(game);
        // The back end counts seconds and the clock milliseconds.
        clock->time = static_cast<double>(player.backEnd.now) * 1000;
        player.token = parseJson(player.ask("users", "newAnonymousUser"))["success"]["accessToken"].text();
        // The count begins with what a new account is given, and requests add to it from here on.
        player.expected = Ledger::of(player.document().at("clientData"), player.backEnd.catalogue);

        Device devices[2];
        for (Device& device : devices)
            device.start(player);
        for (int step = 0; step < STEPS; ++step) {
            Device& device = devices[randomInteger(0, 1)];
            // One step in six starts the device again; otherwise it acts.
            randomInteger(0, 5) == 0 ? device.start(player) : device.act();
            // About every third step lets all late requests arrive. The list is emptied first, so
            // none of them is sent twice.
            if (randomInteger(0, 2) == 0)
                for (const auto& request : std::exchange(player.late, {}))
                    request();
        }
        player.isConnected = true;
        for (const auto& request : std::exchange(player.late, {}))
            request();
        // While device 0 starts in the first round, device 1 may still have requests to repeat.
        // The second round brings their results to device 0 as well.
        for (int round = 0; round < 2; ++round)
            for (Device& device : devices)
                device.start(player);
        for (const Device& device : devices) {
            EXPECT_EQ(device.owned(player).cards, player.expected.cards);
            EXPECT_EQ(device.owned(player).levels, player.expected.levels);
        }
    }
}

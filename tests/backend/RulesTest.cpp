/*
 * Sends the back end the requests a game client would send and checks what they do to the stored
 * save game: balances, kits, rewards, campaign progress and the codes of refusals. A typical test
 * starts a player, sends an action and compares the answer with the document read back afterwards.
 * Many requests are sent twice, because a client that lost the answer asks again; trade ids,
 * revisions, receipts and start times tell such repeats from new requests. The clock is the
 * fixture's now, which a test may set.
 */
#include "BackendTest.h"

#include <fstream>

class RulesTest : public BackendTest {};

// Each on a new save game: 500 coins, 20 premium, two of each kit.
TEST_F(RulesTest, ActionsChangeTheBalance) {
    // One row is one request. An empty code means success, and the numbers are what the save game
    // must hold afterwards, so a refused row repeats the starting 500, 20 and 2.
    struct Case {
        const char* action;
        const char* params;
        const char* code;
        int coins, premium;
        int healKits = 2;
    };
    // These are final balances, not prices: heal-kits takes 50 coins and brings three kits, 2 + 3
    // = 5. A refill of 90 also stops at 5. Too small a balance gives 605.2, and asking for 3 kits
    // out of 2 gives 605.3.
    const Case CASES[] = {
        {"purchases/purchase", R"({"keyItem": "recruits-basic"})", "", 400, 20},
        {"purchases/purchase", R"({"keyItem": "recruits-deluxe"})", "", 500, 0},
        {"purchases/purchase", R"({"keyItem": "heal-kits"})", "", 450, 20, 5},
        {"purchases/purchase", R"({"keyItem": "rust"})", "500", 500, 20},
        {"game/levelUpHero", R"({"heroKey": "dovan-1", "heroNewLevel": 2})", "", 460, 20},
        {"game/levelUpHero", R"({"heroKey": "tessik-1", "heroNewLevel": 5})", "", 260, 20},
        {"game/levelUpHero", R"({"heroKey": "tessik-1", "heroNewLevel": 10})", "605.2", 500, 20},
        {"game/levelUpHero", R"({"heroKey": "dovan-1", "heroNewLevel": 13})", "600", 500, 20},
        {"game/upgradeHero", R"({"heroKey": "dovan-1", "maxLevelStretch": 8})", "", 500, 16},
        {"game/upgradeHero", R"({"heroKey": "brannor-1", "maxLevelStretch": 20})", "605.2", 500, 20},
        {"game/upgradeHero", R"({"heroKey": "brannor-1", "maxLevelStretch": 14})", "", 500, 5},
        {"game/upgradeHero", R"({"heroKey": "brannor-1", "maxLevelStretch": 15})", "500", 500, 20},
        {"game/sellHero", R"({"heroKey": "dovan-1", "heroLevel": 3})", "", 560, 20},
        {"game/sellHero", R"({"heroKey": "dovan-1", "heroLevel": 1000000})", "600", 500, 20},
        {"game/sellHeroes",
         R"({"heroesInfo": [{"heroKey": "dovan-1", "heroLevel": 1}, {"heroKey": "ilsena-1", "heroLevel": 5}]})",
         "", 650, 20},
        {"game/sellHeroes",
         R"({"heroesInfo": [{"heroKey": "dovan-1", "heroLevel": 1}, {"heroKey": "rust"}]})", "500", 500, 20},
        {"game/consumeItem", R"({"itemId": "item_heal_hero", "amount": 2})", "", 500, 20, 0},
        {"game/consumeItem", R"({"itemId": "item_heal_hero", "amount": 3})", "605.3", 500, 20},
        {"game/consumeItem", R"({"itemId": "item_heal_hero", "amount": -3})", "600", 500, 20},
        {"game/refillItem", R"({"itemId": "item_heal_hero", "amount": 1})", "", 500, 20, 3},
        {"game/refillItem", R"({"itemId": "item_heal_hero", "amount": 90})", "", 500, 20, 5},
        {"game/refillItem", R"({"itemId": "cannon-vey", "amount": 1})", "500", 500, 20},
    };
    for (const Case& test : CASES) {
        SCOPED_TRACE(std::string(test.action) + " " + test.params);
        Player player = startedPlayer();
        EXPECT_EQ(player.code(test.action, Json::parse(test.params)), test.code);
        const Json document = player.document();
        EXPECT_EQ(document["coins"], (Json{{"coins", test.coins}, {"premium", test.premium}}));
        EXPECT_EQ(document["items"]["item_heal_hero"], test.healKits);
    }
}

TEST_F(RulesTest, ANamedTradeIsMadeOnce) {
    const std::pair<const char*, Json> TRADES[] = {
        {"game/levelUpHero", {{"heroKey", "dovan-1"}, {"heroNewLevel", 2}}},
        {"game/upgradeHero", {{"heroKey", "dovan-1"}, {"maxLevelStretch", 8}}},
        {"game/sellHero", {{"heroKey", "dovan-1"}, {"heroLevel", 3}}},
        {"game/sellHeroes", {{"heroesInfo", {{{"heroKey", "dovan-1"}, {"heroLevel", 1}}}}}},
        {"game/consumeItem", {{"itemId", "item_heal_hero"}, {"amount", 1}}},
        {"purchases/purchase", {{"keyItem", "recruits-basic"}}},
    };
    Player player = startedPlayer();
    for (auto [action, params] : TRADES) {
        SCOPED_TRACE(action);
        const Json before = player.document();
        params["tradeId"] = action;
        const Json after = player.get(action, params);
        EXPECT_EQ(player.document(), after) << "the answer is the save game";
        // Coins and items are joined because a trade may change just one of them: consumeItem
        // takes a kit and leaves the coins alone.
        EXPECT_NE(after["coins"].dump() + after["items"].dump(),
                  before["coins"].dump() + before["items"].dump());
        EXPECT_EQ(after["trades"].back(), action);
        player.get(action, params);
        EXPECT_EQ(player.document(), after);
    }

    // A refusal doesn't use up the trade id: the same request goes through under the same id once
    // the sixty sales below have raised the coins.
    const Json tooDear = {{"heroKey", "tessik-1"}, {"heroNewLevel", 10}, {"tradeId", "refused"}};
    EXPECT_EQ(player.code("game/levelUpHero", tooDear), "605.2");
    // Sixty ids, "0" to "59", are more than the save game keeps: the list stops at 50, newest at
    // the back.
    for (int i = 0; i < 60; ++i)
        player.get("game/sellHero",
                   {{"heroKey", "dovan-1"}, {"heroLevel", 1}, {"tradeId", std::to_string(i)}});
    const Json trades = player.document()["trades"];
    EXPECT_EQ(trades.size(), 50u);
    EXPECT_EQ(trades.back(), "59");
    EXPECT_EQ(player.code("game/levelUpHero", tooDear), "") << "what was refused was never made";
}

TEST_F(RulesTest, ATradeThatTheClientHasGivenUpIsNeverMade) {
    Player player = startedPlayer();
    const auto levelUp = [&](const std::string& trade) {
        return player.code("game/levelUpHero",
                           {{"heroKey", "dovan-1"}, {"heroNewLevel", 2}, {"tradeId", trade}});
    };
    EXPECT_EQ(levelUp("made"), "");
    // With openTrades the client names the trades it has no answer to. "made" is known and comes
    // back in trades; "late" never arrived, and its absence from the answer tells the client that
    // it wasn't made.
    Json save = saveOf({{"saves", 1}});
    save["openTrades"] = {"made", "late"};
    EXPECT_EQ(player.get("savegames/save", save)["trades"], Json::array({"made"}));
    const Json before = player.document();
    // From that answer on "late" has to be refused, or a trade the client has written off would
    // still be charged. "made" remains a harmless repeat.
    EXPECT_EQ(levelUp("late"), "500");
    EXPECT_EQ(levelUp("made"), "");
    EXPECT_EQ(player.document(), before);
    EXPECT_EQ(levelUp("another"), "");

    const std::string endless(101, 'x');
    EXPECT_EQ(levelUp(endless), "600");
    save["openTrades"] = {endless};
    EXPECT_EQ(player.code("savegames/save", save), "600");
}

TEST_F(RulesTest, AnOlderSaveReplacesNothing) {
    Player player = startedPlayer();
    // Returns the client data held after the save, marked if the save was outdated. It is compared
    // as text, so the order of the keys counts too.
    const auto save = [&](const char* clientData) {
        const Json answer = player.get("savegames/save", saveOf(Json::parse(clientData)));
        return answer["clientData"].dump() + (answer.contains("isOutdated") ? " outdated" : "");
    };
    const std::string phone = R"({"saves":2,"device":"phone"})", uncounted = R"({"device":"old"})";
    EXPECT_EQ(save(phone.c_str()), phone);
    // The stored count is 2. A count of 1 is older, and an equal 2 from another device is no
    // newer, so both get the phone's data back.
    for (const char* older : {R"({"saves":1})", R"({"saves":2,"device":"tablet"})"})
        EXPECT_EQ(save(older), phone + " outdated");
    EXPECT_EQ(save(R"({"saves":3})"), R"({"saves":3})");
    // A save without a count is taken even over a 3. It leaves no count to compare with, so the 1
    // after it is taken as well.
    EXPECT_EQ(save(uncounted.c_str()), uncounted);
    EXPECT_EQ(save(R"({"saves":1})"), R"({"saves":1})");
}

namespace {

// A null revision leaves the key out, so the request says nothing about what the device has seen.
// Params is a copy, which lets callers reuse one sale.
backend::Json from(const char* client, backend::Json params, const backend::Json& revision) {
    params["client"] = client;
    if (!revision.is_null()) params["revision"] = revision;
    return params;
}

}

TEST_F(RulesTest, WhatAnotherDeviceHasChangedIsDecidedAnew) {
    Player player = startedPlayer();
    const Json sale = {{"heroKey", "dovan-1"}, {"heroLevel", 1}};
    const Json seen = player.document()["revision"];
    const Json sold = player.get("game/sellHero", from("phone", sale, seen));
    // The tablet names the revision from before the phone's sale. It gets the current save game
    // along with the refusal, and nothing is sold.
    const Json refusal = player.ask("game/sellHero", from("tablet", sale, seen));
    EXPECT_EQ(refusal["error"]["code"], "405");
    EXPECT_EQ(refusal["savegame"], sold);
    EXPECT_EQ(player.document(), sold);

    // The phone may still name the old revision while the only change since is its own. The sale
    // without a client ends that: it counts as somebody else's, and the next request gets 405.
    EXPECT_EQ(player.code("game/sellHero", from("phone", sale, seen)), "") << "its own answer got lost";
    EXPECT_EQ(player.code("game/sellHero", sale), "") << "older clients name nothing";
    EXPECT_EQ(player.code("game/sellHero", from("phone", sale, seen)), "405");
    const Json latest = player.document()["revision"];
    EXPECT_EQ(player.code("game/sellHero", from("tablet", sale, latest)), "");
    // This makes the phone's own change the latest one. A check of the latest change alone would
    // let its next sale pass, but the tablet's sale lies in between and still counts.
    player.get("game/resolveGame", from("phone", win("vey-1-1", 0), nullptr));
    EXPECT_EQ(player.code("game/sellHero", from("phone", sale, latest)), "405")
        << "the tablet's sale was never seen";
}

TEST_F(RulesTest, LostSavesOutweighNoOtherDevices) {
    Player player = startedPlayer();
    const auto save = [&](const char* client, int saves, const Json& revision) {
        return player.get("savegames/save",
                          from(client, saveOf({{"saves", saves}, {"saveId", client}}), revision));
    };
    const Json seen = player.document()["revision"];
    const Json tablets = save("tablet", 1, seen);
    // The phone's 3 is higher than the tablet's 1 but was counted without seeing the tablet's
    // save. The revision therefore outweighs the count, and the tablet's data stays.
    EXPECT_EQ(save("phone", 3, seen)["clientData"], tablets["clientData"]) << "two of its saves were lost";
    EXPECT_EQ(save("tablet", 2, seen)["clientData"]["saves"], 2) << "its own answer was lost";
    // The tablet's later sale doesn't block the phone's save: naming savedRevision is enough to
    // show that the last save was seen, and then 3 beats 2.
    player.get("game/sellHero", from("tablet", {{"heroKey", "dovan-1"}, {"heroLevel", 1}}, nullptr));
    EXPECT_EQ(save("phone", 3, player.document()["savedRevision"])["clientData"]["saveId"], "phone");
}

TEST_F(RulesTest, KitsThatHaveGrownArriveOnceWhoeverAsks) {
    Player player = startedPlayer();
    // The amount is the total grown since the given time, not an addition. From 2 kits, 1 gives 3,
    // a repeated 1 still 3, and 2 adds only the new one for 4. A later time starts a new count, so
    // 1 gives 5.
    const auto kitsAfter = [&](int amount, double since) {
        return player.get(
            "game/refillItem",
            {{"itemId", "item_heal_hero"}, {"amount", amount}, {"since", since}})["items"]["item_heal_hero"];
    };
    EXPECT_EQ(kitsAfter(1, 1.7e12), 3);
    EXPECT_EQ(kitsAfter(1, 1.7e12), 3);
    EXPECT_EQ(kitsAfter(2, 1.7e12), 4) << "another one has grown since the answer got lost";
    EXPECT_EQ(kitsAfter(1, 1.8e12), 5);
}

TEST_F(RulesTest, AMissionWonOnTwoDevicesWasWonTwice) {
    Player player = startedPlayer();
    for (const auto& [trade, wins] : {std::pair("phone's", 1), {"tablet's", 2}, {"phone's", 2}}) {
        Json result = win("vey-1-1", 0);
        result["tradeId"] = trade;
        EXPECT_EQ(
            player.get("game/resolveGame", result)["campaign"]["vey"]["vey-1"]["vey-1-1"]["numCompleted"],
            wins);
    }
}

TEST_F(RulesTest, AReceiptIsPaidOutOnce) {
    Player player = startedPlayer();
    const Json bought = {
        {"inAppId", "premium_pack1"}, {"receipt", "store-receipt-1"}, {"platform", "desktop"}};
    player.get("purchases/purchaseInApp", bought);
    player.get("purchases/purchaseInApp", bought);
    EXPECT_EQ(startedPlayer().get("purchases/purchaseInApp", bought)["coins"]["premium"], 20);
    EXPECT_EQ(player.document()["coins"]["premium"], 70);

    // Google Play tells of one purchase in two ways.
    const std::string data = Json{{"productId", "pack"}, {"purchaseToken", "token-1"}}.dump();
    // Both receipts carry the same signed data, but only one has a signature, so their texts
    // differ. Paying for each would end at 170; one payment gives 70 + 50 = 120.
    for (const Json& receipt : {Json{{"signedData", data}, {"signature", "s"}}, Json{{"signedData", data}}})
        player.get("purchases/purchaseInApp", {{"inAppId", "premium_pack1"},
                                               {"receipt", Json{{"receipt", receipt}}.dump()},
                                               {"platform", "android"}});
    EXPECT_EQ(player.document()["coins"]["premium"], 120);
}

// A new account, led by requests alone through its first evening.
TEST_F(RulesTest, FirstSession) {
    // The steps build on each other, so their order matters: the first rewards raise the coins
    // from 500 to 700, and the recruits bring them down to 450.
    Player player = newPlayer();
    player.get("users/newAnonymousUser");
    Json game = player.get("savegames/createSavegame");
    player.savegame = game["_id"];
    ASSERT_EQ(game["rewards"].size(), 1u);
    EXPECT_EQ(game["rewards"][0]["elems"]["heroes"].size(), 4u);
    EXPECT_EQ(player.collect()["rewards"], Json::array());

    player.get("game/resolveGame", win("vey-1-1", 0));
    player.get("game/resolveGame", win("vey-1-1", 0)); // asked again: the first answer got lost
    game = player.document();
    EXPECT_EQ(game["campaign"], Json::parse(R"({"vey": {"vey-1": {"vey-1-1": {"numCompleted": 1}}}})"));
    ASSERT_EQ(game["rewards"].size(), 2u); // the chapter's and the day's
    EXPECT_EQ(game["rewards"][0]["info"]["chapterKey"], "vey-1-1");
    EXPECT_EQ(player.collect()["coins"]["coins"], 500 + 150 + 50);

    Json defeat = win("vey-1-2", 0);
    defeat["isWinner"] = 0;
    player.get("game/resolveGame", defeat);
    EXPECT_FALSE(player.document()["campaign"]["vey"]["vey-1"].contains("vey-1-2"));
    player.get("game/resolveGame", win("vey-1-2", 0));
    EXPECT_EQ(player.collect()["coins"]["coins"], 700);

    player.get("purchases/purchase", {{"keyItem", "recruits-vey-normal"}});
    game = player.document();
    ASSERT_EQ(game["packets"].size(), 1u);
    EXPECT_EQ(game["packets"][0]["heroes"].size(), 3u);
    for (const std::string unit : game["packets"][0]["heroes"])
        EXPECT_TRUE(catalogue.units.contains(unit)) << unit;
    const Json opened = {{"packetId", game["packets"][0]["_id"]}};
    player.get("game/consumePacket", opened);
    player.get("game/consumePacket", opened); // asked again: the first answer got lost

    // A versus win needs a rival asked for beforehand. This first one is free, so the coins stay
    // at 450.
    player.get("game/getPVPEventRival",
               {{"eventKey", "vey-dock-brawl"}, {"rankingKey", thisWeeks("ranking-vey-dock-brawl")}});
    player.get("game/resolveGame", versusWin("vey-dock-brawl"));
    game = player.document();
    EXPECT_EQ(game["events"][thisWeeks("ranking-vey-dock-brawl")]["rankingPoints"], 10);
    EXPECT_EQ(game["coins"]["coins"], 450);
    EXPECT_EQ(game["packets"], Json::array());
}

TEST_F(RulesTest, TheDailyRewardFollowsTheDaysAtUtcPlusTwo) {
    Player player = startedPlayer();
    int wins = 0;
    // Wins a mission at the given time and returns the day number of the daily reward it brought,
    // or 0 for none. The document is read before collect empties the list, which also keeps old
    // rewards out of the next call.
    const auto rewardDay = [&](const char* time) {
        now = backend::fromIsoTime(time);
        player.get("game/resolveGame", win("zor-1-3", wins++));
        const Json game = player.document();
        const Json last = game["rewards"].empty() ? Json() : game["rewards"].back();
        player.collect();
        return last.is_null() || last["type"] != "dailyReward" ? Json(0) : last["info"]["rewardDay"];
    };
    // Midnight at UTC+2 is 22:00 UTC, so 21:59:59 is still the first of May and one second later
    // is the second. No win falls on the fourth, so the fifth starts again at 1.
    EXPECT_EQ(rewardDay("2024-05-01T10:00:00Z"), 1);
    EXPECT_EQ(rewardDay("2024-05-01T21:59:59Z"), 0);
    EXPECT_EQ(rewardDay("2024-05-01T22:00:00Z"), 2);
    EXPECT_EQ(rewardDay("2024-05-03T08:00:00Z"), 3);
    EXPECT_EQ(rewardDay("2024-05-05T08:00:00Z"), 1);
    for (int day = 6; day <= 12; ++day)
        EXPECT_EQ(
            rewardDay(
                ("2024-05-" + std::string(day < 10 ? "0" : "") + std::to_string(day) + "T08:00:00Z").c_str()),
            day - 4);
    const Json progress = player.document()["dailyReward"];
    EXPECT_EQ(progress["lastReward"], 8);
    EXPECT_EQ(progress["lastDate"], "2024-05-12T08:00:00Z");
    EXPECT_FALSE(progress["history"].back()["elems"].empty()); // the schedule leaves day 8 out: a surprise

    EXPECT_EQ(rewardDay("2024-05-20T20:00:00Z"), 1);
    // At UTC+2 the two wins fall on the 20th at 22:00 and the 22nd at 02:30. The 21st is skipped,
    // yet the streak goes on.
    EXPECT_EQ(rewardDay("2024-05-22T00:30:00Z"), 2) << "one noon and the next afternoon in Los Angeles";
    EXPECT_EQ(rewardDay("2024-05-21T08:00:00Z"), 0) << "the clock was set back";
    EXPECT_EQ(rewardDay("2024-05-21T18:00:00Z"), 0);
    EXPECT_EQ(rewardDay("2024-05-22T08:00:00Z"), 3);
}

struct ShowGameTest : RulesTest, testing::WithParamInterface<const char*> {};
INSTANTIATE_TEST_SUITE_P(Players, ShowGameTest, testing::Values("begun.json", "beaten.json", "rich.json"));

TEST_P(ShowGameTest, FitsTheDataAndIsThereAtOnce) {
    // The temporary stream closes at the end of this statement, so the file is complete when
    // Settings reads it on the next line.
    std::ofstream(folder.path / "settings.json") << R"({"signingKey": "localdevelkeys"})";
    backend::Settings showing(folder.path / "settings.json", SOURCE / "backend/players" / GetParam());
    backend::World showWorld{showing, database, catalogue, [this] { return now; }};
    backend::Api showApi(showWorld);
    Player player([&](const auto&... fields) { return showApi.answer(fields...); });
    player.get("users/newAnonymousUser");
    Json shown = player.get("users/me")["savegames"][0];
    EXPECT_EQ(shown["clientData"]["pendingHeroes"][1]["creationDate"], (now - 2 * HOUR) * 1000);
    EXPECT_EQ(shown["dailyReward"]["lastDate"], backend::isoTime(now));

    for (const char* kind : {"heroes", "ships"})
        for (const Json& unit : shown["clientData"][kind]) {
            const backend::Unit& known = catalogue.units.at(unit["templateId"]);
            // The evolutions count from 1, the stages from 0. A 0 would wrap round to a huge
            // index, which at() rejects.
            const auto& stage = known.tier.stages.at(unit["numEvolutions"].get<std::size_t>() - 1);
            EXPECT_LE(unit["totalXP"], known.tier.experienceFor(stage.maxLevel)) << known.id;
            EXPECT_LE(unit["currentHP"], known.health.at(stage.maxLevel)) << known.id;
        }
    for (const auto& [item, count] : shown["items"].items())
        EXPECT_TRUE(catalogue.items.contains(item)) << item;
    // The save game keeps the last key alone, while the catalogue wants the whole path, such as
    // vey/vey-1/vey-1-1.
    for (const auto& [chapter, progress] : shown["campaign"]["vey"]["vey-1"].items())
        EXPECT_TRUE(catalogue.chapters.contains("vey/vey-1/" + chapter)) << chapter;
}

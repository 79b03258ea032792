/*
 * Tests the weekly events in which a player asks for a rival, reports the battle and climbs a
 * ranking. Progress is stored per ranking key, and that key changes with the week, so the helpers
 * build it from the current clock. A test asks for a rival first and then sends the result, since
 * a win without a rival counts for nothing. Moving now ends an event, pays for the position
 * reached and opens the next week.
 */
#include "BackendTest.h"

#include <fstream>

class VersusTest : public BackendTest {
protected:
    static constexpr auto EVENT = "vey-dock-brawl";

    // Built anew on each call, because the ranking key follows the clock. A test that wants an old
    // week's key has to keep it before moving now.
    Json rivalRequest(const std::string& event = EVENT) const {
        return {{"eventKey", event}, {"rankingKey", thisWeeks("ranking-" + event)}};
    }

    // A win uses up the rival, so each battle asks for another. These cost nothing after a win; at
    // 50 coins each, 500 coins would not last for the 80 battles of one test.
    void winBattles(Player& player, int number) {
        for (int i = 0; i < number; ++i) {
            player.get("game/getPVPEventRival", rivalRequest());
            player.get("game/resolveGame", versusWin(EVENT));
        }
    }

    Json progress(Player& player) const {
        return player.document()["events"][thisWeeks("ranking-vey-dock-brawl")];
    }

    // With fewer made-up players.
    struct SmallWorld {
        // Database, catalogue and clock are the test's own, held by reference, so this world must
        // not outlive the test. Only the settings differ.
        SmallWorld(VersusTest& test, std::size_t players)
            : settings(withPlayers(test, players)), world{settings, test.database, test.catalogue,
                                                          [&test] { return test.now; }} {}

        Player newPlayer() {
            return Player([this](const auto&... fields) { return api.answer(fields...); });
        }

        // The order of these three matters: world is built from settings, and api from world.
        backend::Settings settings;
        backend::World world;
        backend::Api api{world};

    private:
        // Keeps the first players of the sample settings and writes the result to the test's
        // folder. The number must not exceed the players listed there, or the erase would start
        // past the end. It is static because it runs before any member exists.
        static std::filesystem::path withPlayers(VersusTest& test, std::size_t number) {
            Json values = backend::readJsonFile(SOURCE / "backend" / "vesparon-backend.json");
            Json& players = values["players"];
            players.erase(players.begin() + std::ptrdiff_t(number), players.end());
            const auto file = test.folder.path / "settings.json";
            std::ofstream(file) << values;
            return file;
        }
    };
};

TEST_F(VersusTest, TheFirstRivalIsFreeAndEachOtherOneCosts) {
    // Two made-up players are enough to offer a different rival each time. The first is free and
    // the next ten cost 50 each, so the coins run from 500 down to 0 and the twelfth request is
    // refused, leaving the last rival in place.
    SmallWorld village(*this, 2);
    Player player = village.newPlayer();
    player.start();
    std::string last;
    for (int i = 0; i <= 10; ++i) {
        const Json game = player.get("game/getPVPEventRival", rivalRequest());
        const Json& rival = game["events"][rivalRequest()["rankingKey"]]["rival"];
        EXPECT_EQ(game["coins"]["coins"], 500 - 50 * i);
        EXPECT_NE(rival["rivalSavegameId"], last);
        last = rival["rivalSavegameId"];
    }
    EXPECT_EQ(player.code("game/getPVPEventRival", rivalRequest()), "605.2");
    EXPECT_EQ(progress(player)["rival"]["rivalSavegameId"], last);
}

TEST_F(VersusTest, RivalsAreAboutAsStrongAsThePlayer) {
    Player player = startedPlayer();
    player.get(
        "savegames/save",
        {{"savegame",
          {{"clientData", {{"characterLevel", {{"vey", 7}, {"zor", 1}}}, {"shipLevel", {{"vey", 3}}}}}}}});
    // Another player's client may store anything.
    Player odd = startedPlayer();
    // This player shares the database and could be drawn as a rival, so an unknown unit, a number,
    // a null and a text in place of a list must not upset the search.
    odd.get("savegames/save",
            {{"savegame",
              {{"clientData", {{"heroes", {{{"templateId", "nobody"}}, 5, nullptr}}, {"ships", "none"}}}}}});

    for (int i = 0; i < 40; ++i) {
        now += HOUR;
        for (const std::string event : {"vey-dock-brawl", "vey-ring-race"}) {
            const bool isForShips = event == "vey-ring-race";
            const Json game = player.get("game/getPVPEventRival", rivalRequest(event));
            const Json& units = game["events"][thisWeeks("ranking-" + event)]["rival"]["rivals"];
            ASSERT_FALSE(units.empty());
            EXPECT_LE(units.size(), isForShips ? 1u : 3u);
            for (const Json& unit : units) {
                const backend::Unit& known = catalogue.units.at(unit["templateId"]);
                // The levels are those saved above for vey; zor's 1 must not matter. One level
                // either way is allowed, so heroes have the experience of levels 6 to 8 and ships
                // that of 2 to 4.
                const int level = isForShips ? 3 : 7;
                EXPECT_EQ(known.isShip, isForShips);
                EXPECT_GE(unit["totalXP"], known.tier.experienceFor(level - 1));
                EXPECT_LE(unit["totalXP"], known.tier.experienceFor(level + 1));
            }
            player.get("game/resolveGame", versusWin(event));
        }
    }
}

TEST_F(VersusTest, ARivalsShipBringsNoMoreWeaponsThanItHasRoomFor) {
    // Without made-up players the only rival to be found is the one who stores the overloaded
    // ship. Of its 1000 cannons two remain.
    SmallWorld village(*this, 0);
    Player rival = village.newPlayer(), player = rival;
    rival.start();
    Json ship = {{"templateId", "solvanteer-1"}};
    for (int i = 0; i < 1000; ++i)
        ship["items"].push_back({{"templateId", "cannon-vey"}});
    rival.get("savegames/save", {{"savegame", {{"clientData", {{"ships", Json::array({ship})}}}}}});

    player.start();
    const Json game = player.get("game/getPVPEventRival", rivalRequest("vey-ring-race"));
    const Json& progress = game["events"][thisWeeks("ranking-vey-ring-race")];
    EXPECT_EQ(progress["rival"]["rivals"][0]["items"].size(), 2u);
}

TEST_F(VersusTest, OnlyAWinOverARivalCounts) {
    Player player = startedPlayer();
    player.get("game/resolveGame", versusWin(EVENT));
    EXPECT_TRUE(player.document()["events"].empty());

    player.get("game/getPVPEventRival", rivalRequest());
    // Giving up overrides the win that the result otherwise reports. Neither change earns points,
    // and the rival stays for another try.
    for (const char* change : {R"({"isWinner": 0})", R"({"giveUp": 1})"}) {
        Json result = versusWin(EVENT);
        result.update(Json::parse(change));
        player.get("game/resolveGame", result);
    }
    EXPECT_EQ(progress(player)["rankingPoints"], 0);
    EXPECT_FALSE(progress(player)["rival"].is_null());

    player.get("game/resolveGame", versusWin(EVENT));
    player.get("game/resolveGame", versusWin(EVENT)); // asked again
    EXPECT_EQ(progress(player)["rankingPoints"], 10);
    EXPECT_TRUE(player.document()["rewards"].empty());
    // The points go 10, 25, 45. The second win passes 20 and earns the tier's reward; the third is
    // above 20 as well but must not earn it again.
    winBattles(player, 2); // 15 + 20 more: above 20
    EXPECT_EQ(progress(player)["rankingPoints"], 45);
    EXPECT_EQ(progress(player)["rewards"], (Json{{"20", true}}));
    EXPECT_EQ(player.document()["rewards"].size(), 1u);
    EXPECT_EQ(player.document()["rewards"][0]["info"]["stageKey"], EVENT);
}

TEST_F(VersusTest, AResultCountsForItsOwnRivalOnly) {
    Player player = startedPlayer();
    const auto findRival = [&] {
        player.get("game/getPVPEventRival", rivalRequest());
        return progress(player)["rival"]["rivalSavegameId"];
    };
    Json result = versusWin(EVENT);
    result["rivalSavegameId"] = findRival();
    player.get("game/resolveGame", result);
    // The rival just beaten may be drawn again, and then the repeated result would fit the new
    // battle. So this asks until another one comes.
    while (findRival() == result["rivalSavegameId"]) {
    }
    player.get("game/resolveGame", result); // told again, since the answer got lost
    EXPECT_EQ(progress(player)["rankingPoints"], 10);
    EXPECT_EQ(progress(player)["numRivals"], 1);
    EXPECT_FALSE(progress(player)["rival"].is_null());
}

TEST_F(VersusTest, TheRankingShowsThePlayerAmongTheOthers) {
    Player player = startedPlayer();
    player.get("users/setDisplayName", {{"displayName", "Kess"}});
    const Json request = {
        {"eventKey", EVENT}, {"stageType", "eventspvp"}, {"numElemsRanking", 5}, {"numElemsTarget", 3}};
    Json ranking = player.get("rankings/rankingWithTarget", request);
    // Thirty made-up players and this one make 31, and no points means the last place. The target
    // list ends just ahead, at 30.
    EXPECT_EQ(ranking["actualRanking"]["userRanking"],
              Json::parse(R"({"user": "Kess", "points": 0, "rank": 31, "isCurrentUser": true})"));
    EXPECT_EQ(ranking["actualRanking"]["ranking"].size(), 5u);
    EXPECT_EQ(ranking["rankingTarget"].back()["rank"], 30);
    EXPECT_FALSE(ranking.contains("topRanking"));

    winBattles(player, 12);
    Json withTop = request;
    withTop["numElemsTop"] = 2;
    ranking = player.get("rankings/rankingWithTarget", withTop);
    const Json& around = ranking["actualRanking"]["ranking"];
    // Five entries around the player put two on each side, so the player is at index 2, with more
    // points above and fewer below.
    EXPECT_EQ(around[2], ranking["actualRanking"]["userRanking"]);
    EXPECT_GT(around[1]["points"], 425);
    EXPECT_LT(around[3]["points"], 425);
    EXPECT_EQ(ranking["topRanking"].size(), 2u);
    EXPECT_EQ(ranking["topRanking"][0]["rank"], 1);

    const Json info = player.get("game/getEventsInfo", {{"stageType", "eventspvp"}});
    EXPECT_EQ(info[EVENT], (Json{{"totalUsers", 31}, {"userRank", around[2]["rank"]}}));
    EXPECT_EQ(info.size(), catalogue.events.size());
}

TEST_F(VersusTest, TheOthersGoOnWinningWhileTheEventRuns) {
    Player player = startedPlayer();
    const std::string ranking = rivalRequest()["rankingKey"];
    Json request = {{"eventKey", EVENT}, {"numElemsRanking", 3}, {"numElemsTarget", 3}, {"numElemsTop", 3}};
    const auto best = [&] {
        const Json top = player.get("rankings/rankingWithTarget", request)["topRanking"];
        return std::pair(top[0]["points"].get<int>(), top);
    };
    const auto atTheEnd = backend::fromWallClock("2024-05-04 00:00:00");
    const int before = best().first;
    now = atTheEnd;
    const auto [points, top] = best();
    EXPECT_GT(points, before);
    now += HOUR;
    EXPECT_EQ(best().first, points) << "it is over";
    // Counted from the end of the event, not from the hour after it. Without a ranking key the
    // request now means the new week, while the key kept at the start still brings the old list.
    now = atTheEnd + 7 * 24 * HOUR;
    EXPECT_NE(best().second, top) << "another week";
    request["rankingKey"] = ranking;
    EXPECT_EQ(best().second, top) << "who asks for the old one gets it";
}

TEST_F(VersusTest, WhoLostABattleTookPart) {
    for (const bool fights : {true, false}) {
        Player player = startedPlayer();
        player.get("game/getPVPEventRival", rivalRequest());
        Json defeat = versusWin(EVENT);
        defeat["isWinner"] = 0;
        if (fights) player.get("game/resolveGame", defeat);
        const backend::Time before = now;
        now += 72 * HOUR;
        EXPECT_EQ(player.get("users/me")["savegames"][0]["rewards"].size(), fights ? 1u : 0u);
        // Sets the clock back, so that the second player also starts while the event is running.
        now = before;
    }
}

TEST_F(VersusTest, AnEndedEventPaysForThePositionOnce) {
    Player player = startedPlayer();
    winBattles(player, 80); // more than anybody else
    player.collect();
    // Leaves a rival open at the end of the event, so the refusal below is due to the time and not
    // to a missing rival.
    player.get("game/getPVPEventRival", rivalRequest());
    now += 72 * HOUR;
    EXPECT_EQ(player.code("game/resolveGame", versusWin(EVENT)), "606.12");
    EXPECT_EQ(player.code("game/getPVPEventRival", rivalRequest()), "606.12");

    const Json game = player.get("users/me")["savegames"][0];
    ASSERT_EQ(game["rewards"].size(), 1u);
    const Json& reward = game["rewards"][0];
    EXPECT_EQ(reward["type"], "eventended");
    EXPECT_EQ(reward["info"]["eventInfo"]["en"]["name"], "Dock Brawl");
    EXPECT_EQ(reward["info"]["eventRank"]["rank"], 1);
    EXPECT_EQ(player.collect()["packets"].size(), 3u); // the position's and those of two tiers
    EXPECT_TRUE(player.document()["rewards"].empty());
    EXPECT_EQ(player.get("game/getEventInfo", {{"eventKey", EVENT}})["userRank"], 1);
}

TEST_F(VersusTest, AnEventComesBackEveryWeek) {
    const auto served = [this] {
        return Json::parse(*files.find("events_de.json", now))["eventspvp"][EVENT];
    };
    const Json first = served();
    EXPECT_EQ(first["init_date"], "2024-04-29 00:00:00");
    now += HOUR;
    EXPECT_EQ(served(), first);

    Player player = startedPlayer();
    winBattles(player, 1);
    now = backend::fromWallClock("2024-05-05 23:59:59");
    EXPECT_EQ(served(), first);
    now += 1;
    EXPECT_EQ(served()["init_date"], "2024-05-06 00:00:00");
    now += 5 * 24 * HOUR;
    // The order of the events in the served file depends on the time: on Saturday the brawl is
    // over and no longer comes first.
    const Json onSaturday = Json::parse(*files.find("events_en.json", now))["eventspvp"];
    EXPECT_EQ(onSaturday.begin().key(), "vey-ring-race") << "the brawl before it is over";
    now -= 5 * 24 * HOUR;
    EXPECT_TRUE(Json::parse(*files.find("rankings_en.json", now)).contains(served()["ranking"]));
    EXPECT_EQ(player.code("game/getPVPEventRival", rivalRequest("vey-night-watch")), "500")
        << "it begins on Saturday";
    EXPECT_EQ(player.code("game/getPVPEventRival", {{"eventKey", EVENT}, {"rankingKey", first["ranking"]}}),
              "606.12");
    Json lastWeeks = versusWin("vey-night-watch"); // begun on Sunday evening, over on Monday
    // Takes the week from last week's brawl key and builds the key of another event in the same
    // week.
    lastWeeks["rankingKey"] = backend::EventWeek::of(first["ranking"]).ranking("ranking-vey-night-watch");
    EXPECT_EQ(player.code("game/resolveGame", lastWeeks), "606.12");

    winBattles(player, 1);
    // The new week starts from nothing, so its first win gives 10 again and not 25. Last week's
    // entry is gone from events and has turned into a reward.
    EXPECT_EQ(progress(player)["rankingPoints"], 10);
    EXPECT_EQ(player.document()["events"].size(), 1u);
    EXPECT_EQ(player.document()["rewards"][0]["type"], "eventended") << "last week's position";
}

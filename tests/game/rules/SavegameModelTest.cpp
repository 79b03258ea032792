/*
 * Checks how a save game document becomes the model's objects, how client data travels to the back
 * end and home again, and which copy wins when device and back end differ. A test logs in with a
 * document, changes the client data, then plays the back end itself by answering the latest
 * recorded request with succeed or fail. A model may send its next request from inside such an
 * answer, so requests.back() has to be read at the right moment. Events and callbacks write words
 * into one shared list, which lets the tests compare their order as well as their number.
 */
#include "engine/models/KXGEAuthModel.h"
#include "game/rules/GlobalModel.h"
#include "game/rules/save/CurrentMatch.h"
#include "platform/runtime/Dates.h"
#include "tests/game/SaveGameDoubles.h"

using ::testing::ElementsAre;
using ::testing::IsEmpty;
using ::testing::SizeIs;

namespace {

// The sample is uneven on purpose: numbers come as text ('12') or with a fraction (12.9), values
// lie far above what a hero can have (99 evolutions), ids such as 'gone', 'sold' and 'old' match
// no template, and vey-2 stands before vey-1. Many expectations below depend on these exact
// values, so a change here needs a look at each test that logs in with it.
const char* const DOCUMENT = R"({
    '_id': 'a1', 'version': 1,
    'coins': {'coins': '12', 'premium': 12.9},
    'items': {'hero-slot': 6, 'ship-slot': 2, 'cannon-vey': '1', 'unknown': 3},
    'packets': [{'_id': 'p1', 'key': 'packet-vey-basic', 'heroes': ['dovan-1'], 'numElems': 1}],
    'campaign': {'vey': {'vey-2': {'vey-2-1': {'numCompleted': 1}},
                         'vey-1': {'vey-1-2': {'numCompleted': 0}, 'vey-1-1': {'numCompleted': 3}, 'vey-1-99': {}}},
                 'unknown': {}},
    'events': {'ranking-vey-dock-brawl': {'numRivals': 2, 'rankingPoints': 30, 'rewards': {'20': true}, 'rival': {
        'rivalUser': 'Mira', 'rivalSavegameId': 'b2', 'pointsToWin': 7,
        'rivals': [{'id': 'solvanteer-1', 'templateId': 'solvanteer-1', 'currentHP': 1, 'currentShield': 9,
                    'crew': [{'templateId': 'dovan-1', 'totalXP': 40}]},
                   {'id': 'gone', 'templateId': 'gone'}]}}},
    'rewards': [{'_id': 'r1', 'type': 'dailyReward', 'info': {'reward_day': 3, 'stageKey': 7},
                 'elems': {'coins': [{'key': 'premium', 'numElems': 5}, {'key': 'coins', 'numElems': '9'}]}}],
    'dailyReward': {'lastReward': 2, 'lastDate': '2015-06-30T23:59:59Z'},
    'clientData': {
        'heroes': [
            {'id': 'dovan-1', 'templateId': 'dovan-1', 'numEvolutions': 99, 'totalXP': 99999, 'currentHP': 99999,
             'powers': [{'templateId': 'power-green-character', 'level': 2}, {'templateId': 'old', 'level': 1},
                        {'templateId': 'power-green-character', 'level': 1}]},
            {'id': 'gone', 'templateId': 'gone'}],
        'ships': [{'id': 'solvanteer-1', 'templateId': 'solvanteer-1', 'numEvolutions': 1, 'totalXP': 0,
                   'currentHP': 50, 'currentShield': 40, 'items': [{'templateId': 'cannon-vey', 'numElems': 1}],
                   'crew': [{'templateId': 'dovan-1'}, {'templateId': 'sold'}]}],
        'pendingShips': [{'id': 'talonwing-1', 'creationTime': 5}],
        'selectedHeroes': ['dovan-1', 'grathok-1', 'gone'],
        'selectedShip': 'solvanteer-1',
        'tutorialsFinished': {'intro': 1}, 'soundEnabled': true,
        'currentMatch': {'gameMode': null, 'selectedHeroIds': ['dovan-1'], 'result': 'UNFINISHED'}
    }})";

struct SavegameModelTest : SaveGameTest {
    // Holds the words in the order in which events and callbacks arrived.
    std::vector<std::string> heard;

    // The listeners belong to the model that exists at this moment. A test that puts a new
    // SavegameModel in its place hears only callbacks from then on, no "updated" or "error".
    SavegameModelTest() {
        savegames->addEventListener(KXGESavegameEvent::SAVEGAME_UPDATED, application.get(),
                                    [this] { hear("updated"); });
        savegames->addEventListener(KXGESavegameEvent::SAVEGAME_ERROR, application.get(),
                                    [this] { hear("error"); });
    }
    void hear(const std::string& what) { heard.push_back(what); }
    // Makes a callback that notes its word when it runs. The word is captured by value, because
    // the argument is gone by the time a late answer arrives.
    auto hearing(const std::string& what) {
        return [this, what] { hear(what); };
    }

    // Wraps the value in the one-element list of a new user. The value may be a whole document or
    // only an id, in which case the model has to fetch the document first. The list of words is
    // emptied last, so tests see only what happens after the log-in call; with an id, the
    // callbacks come later and are heard.
    void logIn(const Value& savegame) {
        const auto user = make<UserData>();
        user->savegames = Value::newList({savegame});
        savegames->initFromUserData(user, hearing("logged in"), hearing("failed"));
        heard.clear();
    }
    /// What the back end makes of a save: its own document with the client data that was sent.
    static Value answer(const Value& clientData, int coins) {
        // Parsed anew at each call, so the changes made to one answer cannot show up in another.
        const Value document = json(DOCUMENT);
        document.table()->set("coins", Value::newTable({{"coins", coins}}));
        document.table()->set("clientData", clientData);
        return document;
    }
};

}

TEST_F(SavegameModelTest, ReadsADocumentAndWritesItsClientData) {
    templatesModel->initialize(sampleFiles(development::DYNAMIC_FILES), false);
    logIn(json(DOCUMENT));
    const auto game = savegames->saveGame();
    // Text is read as a number, '12' giving 12, and a fraction is cut off rather than rounded,
    // 12.9 giving 12.
    EXPECT_EQ(game->basicCoins, 12);
    EXPECT_EQ(game->premiumCoins, 12);
    EXPECT_EQ(game->slots, 6);
    // Two ship slots less the one ship in 'ships' leave one. The entry in 'pendingShips' takes up
    // no slot.
    EXPECT_EQ(game->getAvailableShipSlots(), 1);
    // The document grants three of this item, but no template knows it, and the result is -1
    // rather than 3 or 0.
    EXPECT_EQ(game->getItemAmount("unknown"), -1);
    // The order of the keys in the document must not matter: vey-2 is written first and is still
    // the later act.
    EXPECT_EQ(game->getActualActByCampaignId("vey")->id, "vey-2");
    // The document has no entry for vey-1-3, so the current chapter cannot be picked from the
    // saved chapters alone.
    EXPECT_EQ(game->getActualChapterByActId("vey-1")->id, "vey-1-3");
    EXPECT_EQ(game->getNumCompletedChapter("vey", "vey-1", "vey-1-1"), 3);
    // The saved completions add up to 4 (1 + 0 + 3), so the expected 2 is not their sum; two
    // chapters have a count above zero.
    EXPECT_EQ(game->getCampaignProgression(), 2);
    EXPECT_FALSE(game->getCampaignProgressById("vey")->getIsCompletedAct("vey-1"));

    // The document's key is 'ranking-vey-dock-brawl', while the lookup takes the event's id
    // without the prefix.
    const auto rival = game->getEventProgressById("vey-dock-brawl")->rival;
    ASSERT_THAT(rival->rivals, SizeIs(1)) << "unknown units are left out";
    const auto enemy = std::dynamic_pointer_cast<ShipVO>(rival->rivals.front());
    // The document gives this ship 1 point of health, yet a rival is met at full strength. The
    // player's own units keep their saved values, as the shield of 40 shows further down.
    EXPECT_EQ(enemy->currentHP(), enemy->maxHP());
    EXPECT_EQ(enemy->crew.front()->currentLevel(), 2);

    // The document spells the type with a small first letter, and the lookup has to find it all
    // the same.
    const auto reward = game->getRewardsByType("DailyReward").front();
    EXPECT_EQ(reward->premiunCoins().front()->numElems, 5);
    EXPECT_EQ(reward->coins().front()->numElems, 9);
    EXPECT_EQ(reward->info.rewardDay, 3);
    EXPECT_EQ(reward->info.stageKey, "") << "a value of another type is ignored";
    // Only the day counts: 23:59:59 on June 30 becomes midnight at the start of that day.
    EXPECT_EQ(game->dailyRewardProgress->lastDate, runtime::parseDate("2015-06-30 00:00"));

    const auto& data = game->gameClientData();
    const auto dovan = data.getHero("dovan-1");
    EXPECT_EQ(data.heroes.size(), 1);
    // Saved values are limited to what the hero's template allows: 99 evolutions become 3, 99999
    // experience ends at level 12, and health stops at its maximum.
    EXPECT_EQ(dovan->numEvolutions(), 3);
    EXPECT_EQ(dovan->currentLevel(), 12);
    EXPECT_EQ(dovan->currentHP(), dovan->maxHP());
    // The hero has three powers whatever the document lists. The one that is saved twice, with
    // level 2 and then 1, ends at 2; 'old' leaves no trace, and the other two stand at 0.
    EXPECT_THAT(mapped(dovan->powers, &KXGEPowerVO::level), ElementsAre(0, 2, 0));
    // The crew holds the very hero object from the hero list, not a second one built from the crew
    // entry. 'sold' matches nobody and is dropped.
    EXPECT_THAT(data.ships.front()->crew, ElementsAre(dovan));
    EXPECT_EQ(data.ships.front()->currentShield(), 40);
    EXPECT_EQ(data.getSelectedShipId("vey"), "solvanteer-1");
    // The document has one flat list of selected heroes, which is divided into a team for each
    // generation. 'gone' falls out, while grathok-1 stays although the hero list does not contain
    // it.
    EXPECT_THAT(data.selectedHeroesIdForBattle["vey"], ElementsAre("dovan-1"));
    EXPECT_THAT(data.selectedHeroesIdForBattle["zor"], ElementsAre("grathok-1"));
    // The document lacks this time stamp and the next three values, so these are the results for
    // absent fields. The level of 12 equals that of dovan-1, the one hero there is.
    EXPECT_EQ(data.lastHealthUpdateTimestamp, std::numeric_limits<double>::max());
    EXPECT_FALSE(data.musicEnabled);
    EXPECT_TRUE(data.generationLocked);
    EXPECT_EQ(data.characterLevel["vey"], 12);

    // Everything that the client data holds is still there after it was written and read again.
    savegames->updateSavegame();
    const Value first = backEnd->requests.back().params["savegame"];
    logIn(answer(first["clientData"], 1));
    savegames->updateSavegame();
    const Value second = backEnd->requests.back().params["savegame"];
    // The save counter goes up with each save, so the second document says 2. The first is set to
    // the same number, or this expected difference would fail the comparison.
    first["clientData"].table()->set("saves", 2);
    EXPECT_TRUE(sameContent(first, second)) << writeJson(first);
    // The document's crew entry has nothing but a template id. What is written must also carry
    // these fields.
    for (const char* key : {"turnsParalized", "behaviorsCollection", "currentEnergy"})
        EXPECT_FALSE(first["clientData"]["ships"].at(0)["crew"].at(0)[key].isNone()) << key;
    EXPECT_TRUE(savegames->clientData().currentMatch);
    // A pending ship's id is its own id followed by its creation time: 'talonwing-1' and 5 give
    // "talonwing-15".
    EXPECT_THAT(savegames->clientData().pendingShipsIds(), ElementsAre("talonwing-15"));
}

TEST_F(SavegameModelTest, ALogInPrefersTheDevicesClientDataOfTheSameGame) {
    logIn(json(DOCUMENT));
    savegames->clientData().nickNameChanged = true;
    // This writes the device's copy, which the loop below opens as "savegame.json" and which the
    // next log-in compares with the document.
    savegames->updateSavegame({}, {}, false);

    logIn("a1");
    EXPECT_EQ(backEnd->requests.back().action, "get");
    backEnd->requests.back().succeed(json(DOCUMENT));
    // The fetched document does not have this flag, so it can only come from the device's copy.
    EXPECT_TRUE(savegames->clientData().nickNameChanged);

    const std::string own = savegames->clientData().saveId, other = "another device's";
    // The device's copy has 3 saves in each case. With a known revision, a savedRevision that is
    // not higher (5 against 5) keeps the copy whatever the count. With a higher one (6 against 5),
    // a document of another device wins even with 2 saves, and one of this device wins with 9 but
    // not with 3. Without a known revision the counts decide: 2 loses to the copy, 4 beats it, and
    // at 3 against 3 the copy stays only if this device wrote both.
    const struct {
        Value known; // the revision that the device's copy goes back to; none in one of an earlier version
        int savedRevision, saves;
        std::string writer;
        bool isOwnKept;
    } CASES[]{
        {5, 6, 3, own, true},    // its answer got lost
        {5, 6, 9, own, false},   // the device's disk was full, or a backup was restored
        {5, 6, 2, other, false}, // however many saves of this device got lost
        {5, 5, 9, other, true},  // it is in the copy already
        {{}, 0, 3, own, true},   {{}, 0, 3, other, false}, {{}, 0, 4, other, false}, {{}, 0, 2, other, true},
    };
    const Value document = json(DOCUMENT);
    for (const auto& [known, savedRevision, saves, writer, isOwnKept] : CASES) {
        // Set again in each round, because the round before may have replaced the client data with
        // the document's, which lacks the flag.
        savegames->clientData().nickNameChanged = true;
        savegames->clientData().saves = 3;
        savegames->updateSavegame({}, {}, false);
        // The value must share its table with the store: the revision is changed through it, and
        // the log-in below has to find that change.
        const Value copy = runtime::Store::open("savegame.json")->get("object");
        known.isNone() ? void(copy.table()->remove("revision")) : copy.table()->set("revision", known);
        document.table()->set("savedRevision", savedRevision);
        document["clientData"].table()->set("saves", saves);
        document["clientData"].table()->set("saveId", writer);
        logIn(document);
        EXPECT_EQ(savegames->clientData().nickNameChanged, isOwnKept) << savedRevision << writer << saves;
    }

    // The copy on the device still has 3 saves, but it belongs to another save game id. The
    // document has no counter any more, so 0 proves that nothing was taken from the copy.
    document.table()->set("_id", "somebody else's");
    document["clientData"].table()->remove("saves");
    logIn(document);
    EXPECT_EQ(savegames->clientData().saves, 0) << "one player's units never reach another";
}

TEST_F(SavegameModelTest, WhatTheDataFilesLackComesBackWithThem) {
    logIn(json(DOCUMENT));
    // Sums up three things that depend on templates: the hero's level, the number of items on the
    // ship, and the pending ships. A missing unit counts as 0 instead of stopping the test.
    const auto owned = [this] {
        const auto& data = savegames->clientData();
        const auto dovan = data.getHero("dovan-1");
        const auto ship = data.getShip("solvanteer-1");
        return std::tuple(dovan ? dovan->currentLevel() : 0, ship ? ship->getTotalItemsAdded() : 0,
                          data.pendingShips.size());
    };
    const auto everything = owned();
    ASSERT_EQ(everything, std::tuple(12, 1, 1));

    // Each round takes one entry out of the data files. Ships are listed under "heroes" too, so a
    // single list covers all three units.
    for (const auto& [file, list, id] : {std::tuple("heroes", "heroes", "dovan-1"),
                                         {"heroes", "heroes", "solvanteer-1"},
                                         {"heroes", "heroes", "talonwing-1"},
                                         {"heroes", "tiers", "t1"},
                                         {"game", "items", "cannon-vey"}}) {
        const Value files = sampleFiles(development::STATIC_FILES);
        files[file][list].table()->remove(id);
        templatesModel->initialize(files);
        logIn(json(DOCUMENT));
        EXPECT_NE(owned(), everything) << id;
        // Saving while the entry is missing is the critical step. As the test before shows, the
        // next log-in of the same game can take the device's copy, so that copy has to carry along
        // even what could not be used.
        savegames->updateSavegame({}, {}, false);

        templatesModel->initialize(sampleFiles(development::STATIC_FILES));
        logIn(json(DOCUMENT));
        EXPECT_EQ(owned(), everything) << id;
    }
}

TEST_F(SavegameModelTest, AnAnswerReplacesNothingNewer) {
    logIn(json(DOCUMENT));
    savegames->updateSavegame(hearing("saved"), hearing("failed"));
    const auto sent = backEnd->requests.back();
    const auto before = savegames->saveGame();
    // This change comes after the request was sent, so the client data in the answer below does
    // not include it.
    savegames->clientData().markTutorialAsFinished("while the request was under way");

    sent.succeed(answer(sent.params["savegame"]["clientData"], 77));
    // The event comes before the callback, so listeners already know the new state when the caller
    // goes on.
    EXPECT_THAT(heard, ElementsAre("updated", "saved"));
    // The answer brings a new save game object, and pointers to the old one go stale. Coins come
    // from the answer, client data from the running game.
    EXPECT_NE(savegames->saveGame(), before);
    EXPECT_EQ(savegames->saveGame()->basicCoins, 77);
    EXPECT_TRUE(savegames->clientData().isTutorialFinished("while the request was under way"));

    Response action{.success = true};
    // Here the document lies one level deeper, under "success". Its client data is an empty table,
    // and the hero must survive that.
    action.rawData = Value::newTable({{"success", answer(Value::newTable(), 5)}});
    savegames->updateSavegameFromResponse(action, {});
    EXPECT_EQ(savegames->saveGame()->basicCoins, 5);
    EXPECT_THAT(savegames->clientData().heroes, SizeIs(1));
    action.rawData = Value::newTable({{"success", Value::newTable({{"coins", 0}})}});
    savegames->updateSavegameFromResponse(action, {});
    EXPECT_EQ(savegames->saveGame()->basicCoins, 5) << "an answer without client data is no save game";
}

TEST_F(SavegameModelTest, AFailedSaveKeepsWhatThePlayerDid) {
    savegames->updateSavegame(hearing("saved"), hearing("failed"));
    // Without a user the failure is reported within the call itself, with no answer from the back
    // end needed.
    EXPECT_THAT(heard, ElementsAre("error", "failed")) << "nobody has logged in";

    logIn(json(DOCUMENT));
    savegames->clientData().nickNameChanged = true;
    savegames->updateSavegame(hearing("saved"), hearing("failed"));
    backEnd->requests.back().fail();
    EXPECT_THAT(heard, ElementsAre("error", "failed"));
    EXPECT_TRUE(savegames->clientData().nickNameChanged);

    // The program ends here. The next start finds the change on the device.
    savegames = make<SavegameModel>();
    logIn(json(DOCUMENT));
    EXPECT_TRUE(savegames->clientData().nickNameChanged);

    savegames->updateSavegame(hearing("saved"), hearing("failed"));
    // The request is still open when the model is cleared. Its answer arrives afterwards and must
    // set off neither callback.
    savegames->clear();
    const auto late = backEnd->requests.back();
    late.succeed(answer(late.params["savegame"]["clientData"], 1));
    EXPECT_THAT(heard, IsEmpty()) << "an answer after the log-out reaches nobody";
    savegames->currentUser = nullptr;
}

TEST_F(SavegameModelTest, ANewPlayerStartsWithATeamAndAShip) {
    KXGEModelContainer::instance().setModel(GameManager::KEY, make<GameManager>());
    // The report must come when the new save game is already the current one, since its listeners
    // may look there.
    stats->addEventListener(
        KXGEStatsSavegameEvent::STATS_INSTALL_EVENT, application.get(), [this](Event& event) {
            EXPECT_EQ(dynamic_cast<KXGEStatsSavegameEvent&>(event).savegame, savegames->currentSaveGame);
            hear("reported");
        });
    // A user without save games makes the model ask for a new one. Each request from here on is
    // sent in reply to the one before: create, consume the rewards, save, and only then is the
    // log-in reported.
    savegames->initFromUserData(make<UserData>(), hearing("logged in"), hearing("failed"));
    ASSERT_EQ(backEnd->requests.back().action, "createSavegame");
    const Value document = json(R"({'_id': 'new', 'clientData': {}, 'items': {'hero-slot': 4, 'ship-slot': 0},
        'rewards': [{'_id': 'r1', 'type': 'default', 'elems': {'heroes': [
            {'key': 'dovan-1', 'numElems': 1}, {'key': 'grathok-1', 'numElems': 1}, {'key': 'tessik-1', 'numElems': 1},
            {'key': 'brannor-1', 'numElems': 2}, {'key': 'solvanteer-1', 'numElems': 1}]}}]})");
    backEnd->requests.back().succeed(document);
    ASSERT_EQ(backEnd->requests.back().action, "consumeRewards");
    // brannor-1 stands here twice because the reward grants two of it.
    const Value crew = json("['dovan-1', 'grathok-1', 'tessik-1', 'brannor-1', 'brannor-1', 'solvanteer-1']");
    // Deliveries are filed under the id of the reward that they come from, here r1.
    document.table()->set("deliveries",
                          Value::newTable({{"r1", Value::newTable({{"kind", "units"}, {"targets", crew}})}}));
    backEnd->requests.back().succeed(document);
    ASSERT_EQ(backEnd->requests.back().action, "save");
    backEnd->requests.back().succeed(document);

    // How often the save game was updated on the way is of no interest, only that the report
    // precedes the end of the log-in.
    std::erase(heard, "updated");
    EXPECT_THAT(heard, ElementsAre("reported", "logged in"));
    const auto& data = savegames->clientData();
    // The new heroes are divided into teams by generation. brannor-1 is owned as well but is in
    // neither of these two teams.
    EXPECT_THAT(data.selectedHeroesIdForBattle["vey"], ElementsAre("dovan-1", "tessik-1"));
    EXPECT_THAT(data.selectedHeroesIdForBattle["zor"], ElementsAre("grathok-1"));
    EXPECT_EQ(data.getSelectedShipId("vey"), "solvanteer-1") << "the first ship needs no slot";
    EXPECT_THAT(data.heroesId(), ElementsAre("dovan-1", "grathok-1", "tessik-1", "brannor-1"));
    EXPECT_THAT(data.pendingHeroes, SizeIs(1)) << "the second unit of a template stays a card";
    EXPECT_TRUE(data.soundEnabled);
    EXPECT_EQ(data.lastHealthUpdateTimestamp, clock->time);
}

TEST_F(SavegameModelTest, ASaveGameMayLackItsClientData) {
    KXGEModelContainer::instance().setModel(GameManager::KEY, make<GameManager>());
    // Client data may be absent or be a list where a table is expected. The ids differ so that
    // nothing kept for the first game can count for the second.
    for (const char* document : {"{'_id': 'a1'}", "{'_id': 'b2', 'clientData': []}"}) {
        logIn(json(document));
        EXPECT_EQ(savegames->saveGame()->id, json(document)["_id"].text());
        EXPECT_EQ(savegames->clientData().lastHealthUpdateTimestamp, clock->time) << "begun anew";
    }
}

TEST_F(SavegameModelTest, AFirstLogInThatWasInterruptedGoesOnAtTheNextStart) {
    KXGEModelContainer::instance().setModel(GameManager::KEY, make<GameManager>());
    int installs = 0;
    stats->addEventListener(KXGEStatsSavegameEvent::STATS_INSTALL_EVENT, application.get(),
                            [&] { ++installs; });
    // Stands for a start of the program: the model is new, while the back end and the device's
    // storage stay as they were.
    const auto start = [this](const std::string& rewards, const std::string& deliveries = "") {
        savegames = make<SavegameModel>();
        KXGEModelContainer::instance().setModel(SavegameModel::KEY, savegames);
        logIn(
            json("{'_id': 'new', 'clientData': {}, 'items': {'hero-slot': 4, 'ship-slot': 2}, 'rewards': [" +
                 rewards + "], 'deliveries': {" + deliveries + "}}"));
    };
    const std::string crew = "{'_id': 'r1', 'type': 'default', 'elems': {'heroes': ["
                             "{'key': 'dovan-1', 'numElems': 1}, {'key': 'solvanteer-1', 'numElems': 1}]}}";
    start(crew);
    backEnd->requests.back().fail();
    // The reward is still in the document after the failed request, so the model has to ask for it
    // again.
    start(crew);
    EXPECT_EQ(backEnd->requests.back().action, "consumeRewards");
    // The back end does so, and the program ends before the answer comes.
    for (int i = 0; i < 2; ++i)
        start("", "'r1': {'kind': 'units', 'targets': ['dovan-1', 'solvanteer-1']}");
    EXPECT_THAT(savegames->clientData().selectedHeroesIdForBattle["vey"], ElementsAre("dovan-1"));
    EXPECT_EQ(savegames->clientData().getSelectedShipId("vey"), "solvanteer-1");
    EXPECT_THAT(savegames->clientData().heroes, SizeIs(1));
    EXPECT_TRUE(savegames->clientData().soundEnabled);
    // Four starts make one installation, so the report must not depend on the model's memory.
    EXPECT_EQ(installs, 1);
}

TEST_F(SavegameModelTest, ASessionIsKeptUntilAnotherLogInHasSucceeded) {
    const auto session = runtime::Store::open("SessionStorage.session");
    session->set("access_token", "kept");
    const auto accounts = make<KXGEAuthModel>();
    accounts->login(SimpleAuthProvider("mira@example.org", "secret"), hearing("logged in"),
                    hearing("failed"));
    backEnd->requests.back().succeed(Value::newTable({{"accessToken", "another account's"}}));
    EXPECT_EQ(backEnd->requests.back().action, "me");
    // The question about the user already needs the new token, so it is in use before the log-in
    // is complete. If that question fails, the former token has to return.
    EXPECT_EQ(backEnd->authToken, "another account's");
    backEnd->requests.back().fail();
    EXPECT_EQ(backEnd->authToken, "kept") << "the game that goes on is still the old one";

    // Codes 300 and 205 end the session. The other two count as plain failures, after which the
    // player is not logged out.
    for (const auto& [code, outcome] :
         {std::pair("1", "failed"), {"704", "failed"}, {"300", "logged out"}, {"205", "logged out"}}) {
        heard.clear();
        accounts->checkLogin(hearing("logged in"), hearing("logged out"), hearing("failed"));
        // Holds even in the round after a log-out, so the check takes the token from the store
        // again, and a refusal empties only the one in use.
        EXPECT_EQ(backEnd->authToken, "kept");
        backEnd->requests.back().fail(code);
        EXPECT_THAT(heard, ElementsAre(outcome)) << code;
    }
    EXPECT_EQ(backEnd->authToken, "") << "a new log-in has nothing to do with the refused session";

    const Value user = Value::newTable({{"savegames", Value::newList({json(DOCUMENT)})}});
    // The failing log-in has to come first, because the successful one overwrites the stored token
    // that the failing one must leave alone.
    for (const bool works : {false, true}) {
        accounts->login(AnonymousAuthProvider(), {}, {});
        backEnd->requests.back().succeed(Value::newTable({{"accessToken", "a guest's"}}));
        works ? backEnd->requests.back().succeed(user) : backEnd->requests.back().fail();
        EXPECT_EQ(session->get("access_token"), Value(works ? "a guest's" : "kept"));
    }
}

TEST_F(SavegameModelTest, AMatchRemembersWhoFightsWhere) {
    logIn(json(DOCUMENT));
    const auto global = make<GlobalModel>();
    KXGEModelContainer::instance().setModel(GlobalModel::KEY, global);
    // A match takes its setting from these shared parameters when it starts, so they have to be
    // set before start().
    global->setExtraParam("id_game_mode", 0);
    global->setExtraParam("idChapterSelected", "vey-1-1");
    global->setExtraParam("idGenerationSelected", "vey");
    global->setExtraParam("mission_type", 1);
    const auto match = make<CurrentMatch>();
    match->start();
    EXPECT_EQ(match->gameMode, "CAMPAIGN");
    EXPECT_EQ(match->chapterId, "vey-1-1");
    // With mission type 1 the fighter is the selected ship, not the selected hero dovan-1.
    EXPECT_THAT(match->selectedHeroIds, ElementsAre("solvanteer-1"));

    global->setExtraParam("id_game_mode", 1);
    global->setExtraParam("mission_type", 2);
    // A second object is used, so the empty mode and the empty list cannot be leftovers, nor hide
    // any.
    const auto versus = make<CurrentMatch>();
    versus->start();
    EXPECT_EQ(versus->gameMode, "");
    EXPECT_THAT(versus->selectedHeroIds, IsEmpty()) << "nobody was chosen for diplomacy";
}

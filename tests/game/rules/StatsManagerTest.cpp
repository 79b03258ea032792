/*
 * Checks what becomes of the reports that the game makes to the statistics: events for listeners,
 * running totals in the client data, and a label for the player's progress. The totals live in the
 * current save game, so the fixture creates one before any test reports something. Events are
 * noted as text in a shared list, which makes their order and content comparable, and time passes
 * only when a test advances the layer.
 */
#include "game/rules/StatsManager.h"

#include "engine/models/stats/KXGEClientDataStats.h"
#include "game/rules/GlobalModel.h"
#include "platform/lattice/Layer.h"
#include "tests/game/SaveGameDoubles.h"

using ::testing::ElementsAre;

struct StatsManagerTest : SaveGameTest {
    std::vector<std::string> heard;
    std::shared_ptr<lattice::Layer> layer = make<lattice::Layer>();

    StatsManagerTest() {
        savegames->currentSaveGame = make<SaveGameVO>();
        layer->start();
    }
    /// Notes the data of each report of a type.
    void follow(const char* type) {
        stats->addEventListener(type, application.get(), [this, type](Event& event) {
            const Value data = Value::newTable();
            event.data.forEach([&](const std::string& key, const Value& value) {
                // Nested objects are left out, so the noted text holds only plain values.
                if (!value.isObject()) data.table()->set(key, value);
            });
            heard.push_back(type + writeJson(data));
        });
    }
};

TEST_F(StatsManagerTest, KeepsTotalsInTheClientData) {
    // The result is not stored, yet the reports below reach it, so it has to be kept alive by what
    // it registers with.
    make<KXGEClientDataStats>();
    const auto data = savegames->currentSaveGame->clientData;
    stats->useItem("item_heal_hero", 3, "RecoverEnergy");
    stats->useItem("item_heal_hero", 5, "RecoverEnergy");
    stats->useCoinByType("coins", 12);
    stats->useSoftCoin(12.9, "LevelUpHero");
    stats->receiveCoinByType("premium", 50);
    // Counts the uses, not the amounts: two calls with 3 and 5 give 2, not 8.
    EXPECT_EQ(data->itemsConsumed["item_heal_hero"], 2);
    // Both ways of reporting soft coins go into one total, without the fraction: 12 and 12.9 give
    // 24.
    EXPECT_EQ(data->totalSpentSoftCoin, 24);
    EXPECT_EQ(data->totalEarnedHardCoin, 50);
    EXPECT_EQ(data->totalSpentHardCoin, 0);

    data->secondsPlayed = 100;
    make<KXGEClientDataStats>();
    // Four advances of one second add three to the 100 that were there.
    for (int second = 0; second < 4; ++second)
        layer->advance(1);
    EXPECT_EQ(data->secondsPlayed, 103) << "only the newest one counts, from what was there";
    // With no save game, a report and a passing second must both go by without a crash.
    savegames->currentSaveGame = nullptr;
    stats->useHardCoin(1);
    layer->advance(1);
}

TEST_F(StatsManagerTest, TellsBattlesWithWhatWasWonBefore) {
    const auto global = make<GlobalModel>();
    global->setExtraParam("mission_type", 1);
    KXGEModelContainer::instance().setModel(GlobalModel::KEY, global);
    follow(StatsEvent::GAME_START);
    follow(StatsEvent::GAME_END);
    follow(StatsEvent::WIN_EVENT);

    const auto game = make<GameRecord>();
    game->gameMode = GlobalConstants::GAME_MODE_VS;
    game->idEventSelected = "vey-dock-brawl";
    game->hasWon = true;
    game->pointsToWin = 7;
    stats->startGame(game);
    stats->endGame(game);
    // The record still says that the game was won, but in the campaign mode no win event follows
    // the end. The call with a null record adds nothing, which leaves four entries.
    game->gameMode = GlobalConstants::GAME_MODE_CAMPAIGN;
    stats->endGame(game);
    stats->endGame(nullptr);
    EXPECT_THAT(heard,
                ElementsAre("EventGameStart{\"gameType\":\"starship\",\"numCompleted\":0}",
                            ::testing::StartsWith("EventGameEnd{\"gameType\":\"starship\",\"movements\":0"),
                            "WinEvent{\"eventId\":\"vey-dock-brawl\",\"pointsToWin\":7}",
                            ::testing::StartsWith("EventGameEnd")));
}

TEST_F(StatsManagerTest, TellsHowFarAPlayerHasCome) {
    SaveGameVO savegame;
    EXPECT_EQ(KXGEBaseStatHandler::getProgessLevel(savegame), "TUTORIAL");
    const auto campaign = make<KXGECampaignDataProgressVO>();
    // A campaign without acts still counts as the tutorial, just like no campaign at all.
    savegame.campaigns = {campaign};
    EXPECT_EQ(KXGEBaseStatHandler::getCampaignFullProgress(savegame), "TUTORIAL");
    const auto act = make<KXGEActProgressVO>();
    act->act = templatesModel->getActById("vey", "vey-1");
    const auto chapter = make<KXGEChapterDataProgressVO>();
    chapter->chapter = templatesModel->getChapterById("vey-1-2");
    act->chapters = {chapter};
    campaign->acts = {act};
    // Both labels name the same act and chapter: this one joins them with an underscore, the full
    // one with colons after the word CAMPAIGN.
    EXPECT_EQ(KXGEBaseStatHandler::getProgessLevel(savegame), "vey-1_vey-1-2");
    EXPECT_EQ(KXGEBaseStatHandler::getCampaignFullProgress(savegame), "CAMPAIGN:vey-1:vey-1-2");
}

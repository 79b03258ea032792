/*
 * Follows a battle from the moment it is decided to the screen after it: who wins, what the back
 * end is asked, what the save game keeps, and what the player sees when the answer fails or is
 * refused. The fixture opens a battle on its own layer; a test then sets the health of both sides,
 * ends the battle and compares the text that the View has put together in the order of its calls.
 * Two things wait until a test lets them go on: the banner, by its stored callback, and the back
 * end, by its list of requests.
 */
#include "engine/gui/KXGEPopupManager.h"
#include "game/catalogue/Constants.h"
#include "game/gui/popups/ConnectionErrorPopup.h"
#include "game/rules/CacheManager.h"
#include "tests/game/RulesTest.h"
#include "tests/game/battle/ComputersBattle.h"

namespace {

// Writes down the end of a battle instead of drawing it. The words are appended, so a call that
// comes twice or too early shows up in the text.
struct View : ComputersBattle::View {
    Callback<> onBannerRead;
    std::string shown; // the banner, then the way out

    void showFinish(bool userWin, Callback<> onComplete) override {
        shown += userWin ? "victory" : "defeat";
        // Kept and not called, so the battle waits at its banner until a test calls it.
        onBannerRead = std::move(onComplete);
    }
    bool isLastBlowSeen = true;
    bool showAnimSpecialGems(const ClassRecord&, int, Callback<> onComplete) override {
        // With the flag off, the view says that it shows something but never reports its end,
        // which holds the battle at this animation.
        if (isLastBlowSeen) onComplete();
        return true;
    }
    void gameEnds(bool userWin) override { shown += userWin ? ", rewards" : ", lost"; }
    void showPopupEventFinished() override { shown += ", event over"; }
    void showPopupResultRefused() override { shown += ", refused"; }
};

// The using lines make both members public here, so that tests can end a battle directly or reach
// its board.
struct Controller : CharacterGameController {
    using CharacterGameController::kxEngine;
    using CharacterGameController::onGameFinished;

protected:
    KXGEScreenViewPtr createView() override { return make<View>(); }
};

/// Dovan and Grathok, whose player has a save game, against Pellam.
struct EndOfBattleTest : RulesTest {
    lattice::LayerPtr layer = make<lattice::Layer>();
    lattice::SpritePtr root = make<lattice::Sprite>();
    std::shared_ptr<Controller> controller;

    EndOfBattleTest() {
        TextFormat::registerFormats();
        layer->start();
        layer->stage()->addChild(root);
        KXGEPopupManager::get().initialize(root);
        auto& models = KXGEModelContainer::instance();
        models.setModel(EffectModel::KEY, make<EffectModel>());
        models.setModel(TutorialManager::KEY, make<TutorialManager>());
        models.setModel(ScreenManager::KEY, make<ScreenManager>(root));
        models.setModel(KXGECustomAssetManager::KEY, make<KXGECustomAssetManager>());
    }
    // The popup manager is shared and outlives the test, so its popups have to go here. A test
    // that fails before it opens a battle has no controller yet.
    ~EndOfBattleTest() override {
        if (controller) controller->dispose();
        KXGEPopupManager::get().disposeAll();
    }

    // Forgets what opening the battle has asked, so that the next request on the list comes from
    // its end.
    void start(int gameMode = GlobalConstants::GAME_MODE_CAMPAIGN) {
        open(gameMode);
        backEnd->requests.clear();
    }
    // Unlike start(), this keeps the requests made while opening, for tests in which an older
    // result has to be told first.
    void open(int gameMode = GlobalConstants::GAME_MODE_CAMPAIGN) {
        data().selectedHeroesIdForBattle.set("vey", {"dovan-1", "grathok-1"});
        for (const auto& [key, value] :
             {std::pair(GlobalConstants::GP_ID_GAME_MODE, Value(gameMode)),
              std::pair(GlobalConstants::GP_MISSION_TYPE, Value(GlobalConstants::GAME_TYPE_CHARACTERS)),
              std::pair(GlobalConstants::GP_ID_GENERATION_SELECTED, Value("VEY")),
              std::pair(GlobalConstants::GP_ID_CAMPAIGN_SELECTED, Value("vey")),
              std::pair(GlobalConstants::GP_ID_ACT_SELECTED, Value("vey-1")),
              std::pair(GlobalConstants::GP_ID_CHAPTER_SELECTED, Value("vey-1-1")),
              std::pair(GlobalConstants::GP_ID_EVENT_SELECTED, Value("vey-dock-brawl")),
              std::pair(GlobalConstants::GP_ID_RIVALS, Value::newList({hero("pellam-1")}))})
            global->setExtraParam(key, value);
        controller = make<Controller>();
        // The battle is set up in the callback, which may come late: a result that the back end
        // does not know yet holds it back.
        controller->preinitialize([this] { controller->initialize(root, {}, {}); }, {});
        for (int i = 0; i < 20; ++i)
            layer->advance(0.1);
    }
    // The cast holds because createView() makes this View. The reference belongs to the present
    // controller, so ask again after each start().
    View& view() const { return static_cast<View&>(*controller->baseView()); }
    void setHealth(int user, int rival) const {
        controller->model()->setHPByTeam(user, true);
        controller->model()->setHPByTeam(rival, false);
    }
    // Takes the newest request off the list for the test to answer. There must be one, as back()
    // on an empty list is undefined.
    BackEnd::Request verdict() const {
        const auto asked = backEnd->requests.back();
        backEnd->requests.pop_back();
        return asked;
    }
    // Null when no popup is open and also when the open one is of another kind, so it serves to
    // check that no error is shown.
    static std::shared_ptr<ConnectionErrorPopup> problem() {
        return std::dynamic_pointer_cast<ConnectionErrorPopup>(KXGEPopupManager::get().currentPopup());
    }
};

}

TEST_F(EndOfBattleTest, WhoHasUnitsLeftWins) {
    // When both sides are at 0, the one whose turn it is wins: with USER to move the banner says
    // victory, with RIVAL defeat.
    const struct {
        int user, rival, turn;
        const char* banner;
    } CASES[] = {{5, 0, KXPlayer::RIVAL, "victory"},
                 {0, 5, KXPlayer::USER, "defeat"},
                 {0, 0, KXPlayer::USER, "victory"},
                 {0, 0, KXPlayer::RIVAL, "defeat"}};
    for (const auto& [user, rival, turn, banner] : CASES) {
        start();
        setHealth(user, rival);
        // Set after start(), because making the model of a battle puts the turn back to USER.
        KXGlobalModel::instance().currentTurn = turn;
        controller->onGameFinished();
        EXPECT_EQ(view().shown, banner) << user << " against " << rival;
        // With health back on both sides the end is called again. A second banner would add
        // another word to the text.
        setHealth(5, 5);
        controller->onGameFinished();
        EXPECT_EQ(view().shown, banner) << "it ends once";
        controller->dispose();
    }
}

TEST_F(EndOfBattleTest, TheNextScreenWaitsForTheBannerAndForTheBackEnd) {
    for (const bool isBannerFirst : {true, false}) {
        start();
        setHealth(5, 0);
        controller->onGameFinished();
        // Asks for the request when it is called, not here, so either order finds the one that the
        // end of the battle has sent.
        const auto answer = [&] { verdict().succeed(document); };
        // One of the two alone must leave the text at the banner; the rewards come after both.
        isBannerFirst ? view().onBannerRead() : answer();
        EXPECT_EQ(view().shown, "victory");
        isBannerFirst ? answer() : view().onBannerRead();
        accept();
        EXPECT_EQ(view().shown, "victory, rewards") << isBannerFirst;
        controller->dispose();
    }
}

TEST_F(EndOfBattleTest, AResultThatDoesNotArriveIsSentAgain) {
    start();
    setHealth(5, 0);
    controller->onGameFinished();
    view().onBannerRead();
    for (int attempt = 0; attempt < 2; ++attempt) {
        verdict().fail();
        ASSERT_TRUE(problem());
        // Copied before the popups are disposed of, since the callback is a member of the popup
        // that goes away. Each retry must send a new request, as verdict() has taken the old one
        // off the list.
        const auto retry = problem()->buttonCallback;
        KXGEPopupManager::get().disposeAll();
        retry();
    }
    accept();
    EXPECT_EQ(view().shown, "victory, rewards");
}

TEST_F(EndOfBattleTest, WhatEndsWithoutANetworkIsOnRecord) {
    for (const auto& [mode, isGuided, recordedMode] :
         {std::tuple(GlobalConstants::GAME_MODE_CAMPAIGN, true, "CAMPAIGN"),
          {GlobalConstants::GAME_MODE_CAMPAIGN, false, "CAMPAIGN"},
          {GlobalConstants::GAME_MODE_VS, false, "EVENTSPVP"}}) {
        start(mode);
        // Without startMatch() the battle counts as part of the guided first session, whose heroes
        // lose no health.
        isGuided ? startAgain() : rules->startMatch({}, {}); // a lesson has been saved
        setHealth(5, 0);
        rules->internetConnectionEnabled = false;
        controller->onGameFinished();
        // The checks come after the restart, so they see what has been kept and not what the
        // battle still holds in memory.
        startAgain();
        const auto match = data().currentMatch;
        ASSERT_TRUE(match) << recordedMode;
        EXPECT_EQ(match->result, "WIN") << recordedMode;
        EXPECT_EQ(match->gameMode, recordedMode);
        // setHealth(5, 0) leaves 5 to each hero of the player. That number must reach the save
        // game in the two cases without a guide and must not in the guided one.
        EXPECT_EQ(dovan().currentHP() == 5, !isGuided) << "the first session costs nobody health";
        rules->internetConnectionEnabled = true;
        controller->dispose();
        KXGEPopupManager::get().disposeAll();
        // The next round uses the same save game, so the health of 5 must not be carried into it.
        dovan().resetHP();
    }
}

TEST_F(EndOfBattleTest, ABattleThatIsDecidedIsOnRecordBeforeItsLastBlowIsSeen) {
    start();
    rules->startMatch({}, {});
    setHealth(5, 0);
    view().isLastBlowSeen = false;
    // Ends the battle by way of the board and not by onGameFinished(), since the record has to be
    // there before the last animation reports back. The text is still empty then, as no banner has
    // come.
    controller->kxEngine()->setFinished(true);
    controller->kxEngine()->endOfTurn();
    EXPECT_EQ(view().shown, "");
    startAgain();
    ASSERT_TRUE(data().currentMatch);
    EXPECT_EQ(data().currentMatch->result, "WIN");
    EXPECT_EQ(dovan().currentHP(), 5);
}

TEST_F(EndOfBattleTest, ALostLessonCostsNobodyHealth) {
    for (const bool isSavedMeanwhile : {false, true}) {
        dovan().setCurrentHP(0); // as earlier versions have left it
        start();
        // The hero enters with full health although the save game says 0; otherwise he would begin
        // the lesson already fallen.
        EXPECT_EQ(controller->model()->game()->userHeroes.front()->currentHP(), dovan().maxHP());
        if (isSavedMeanwhile) startAgain();
        setHealth(0, 5);
        controller->onGameFinished();
        EXPECT_EQ(controller->model()->currentHPByTeam(true), 0) << "the battle shows who has fallen";
        startAgain();
        EXPECT_EQ(dovan().currentHP(), dovan().maxHP());
        // A match left here would make the next round's battle wait until its result has been
        // told.
        data().currentMatch = nullptr; // the back end knows
        controller->dispose();
    }
}

TEST_F(EndOfBattleTest, TheLastResultIsToldBeforeAnotherTakesItsPlace) {
    rules->startMatch({}, {});
    rules->recordResult(true);
    // open() and not start(), because the request for the older result is made while opening and
    // must stay on the list.
    open();
    EXPECT_FALSE(controller->baseView()->isOnStage());
    verdict().fail();
    ASSERT_TRUE(problem());
    problem()->buttonCallback();
    // The retry has to carry the same result: the win recorded above is sent as isWinner 1.
    const auto again = verdict();
    EXPECT_EQ(again.action, "resolveGame");
    EXPECT_EQ(again.params["isWinner"], Value(1));
    again.succeed(document);
    accept();
    EXPECT_TRUE(controller->baseView()->isOnStage());
    EXPECT_FALSE(data().currentMatch);
}

/// The rules of talks reckon with it at once.
TEST_F(EndOfBattleTest, TheNextBattleBeginsWithTheHealthRecoveredUntilThen) {
    getModel<TutorialManager>()->enabled = false;
    rules->startMatch({}, {});
    rules->recordResult(true);
    dovan().setCurrentHP(5);
    global->healthIncreasePerSecond = 1;
    // The clock counts in milliseconds: 20,000 of them at 1 point a second give 20, and with the 5
    // that were left the hero begins with 25.
    data().lastHealthUpdateTimestamp = clock->time - 20'000;
    open(); // and waits until the back end knows of the last one
    EXPECT_EQ(controller->model()->game()->userHeroes.front()->currentHP(), 25);
}

TEST_F(EndOfBattleTest, WhoLeavesHasLost) {
    start();
    // Leaving takes the health of the whole team to 0, so the usual rule about who has units left
    // makes it a defeat. The record also notes that it was forced.
    view().dispatchEvent(GameController::EVENT_FORCE_GAME_FINISHED, true);
    EXPECT_EQ(view().shown, "defeat");
    EXPECT_EQ(controller->model()->currentHPByTeam(true), 0);
    EXPECT_TRUE(controller->model()->record->forced);
    EXPECT_EQ(controller->model()->record->hasWon, false);
}

TEST_F(EndOfBattleTest, NobodyLeavesABattleThatHasEnded) {
    start();
    // Stands for a popup that is open when the battle ends. The end must close it, or the player
    // could still leave from there.
    const auto pause = make<KXGEPopupBase>();
    KXGEPopupManager::get().addPopUp(pause);
    setHealth(5, 0);
    controller->onGameFinished();
    EXPECT_FALSE(KXGEPopupManager::get().currentPopup());
    view().dispatchEvent(GameController::EVENT_FORCE_GAME_FINISHED, true);
    EXPECT_FALSE(controller->model()->record->forced);
    // Two heroes with 5 each: leaving after the end has not taken their health.
    EXPECT_EQ(controller->model()->currentHPByTeam(true), 10);
    EXPECT_EQ(view().shown, "victory");
}

TEST_F(EndOfBattleTest, AnEventIsAskedAnewForItsPoints) {
    start(GlobalConstants::GAME_MODE_VS);
    auto& cache = CacheManager::instance();
    // Put there before the end, so that finding none afterwards proves that the end has dropped
    // it.
    cache.setCache(Constants::VERSUS_CACHE_KEY, "those from before");
    controller->onGameFinished();
    EXPECT_TRUE(cache.getCache(Constants::VERSUS_CACHE_KEY, Constants::VERSUS_CACHE_TIME).isNone());
}

TEST_F(EndOfBattleTest, ARefusedResultLeadsBack) {
    // A failure with one of these codes is an answer and not a lost connection. 606.12 leads to
    // the message that the event is over, 500 to the one for a refused result.
    for (const auto& [code, wayOut] :
         {std::pair("606.12", "victory, event over"), {"500", "victory, refused"}}) {
        start(GlobalConstants::GAME_MODE_VS);
        setHealth(5, 0);
        controller->onGameFinished();
        // The refusal arrives while the banner is still up, so its message has to wait until the
        // banner has been read.
        verdict().fail(code);
        EXPECT_EQ(view().shown, "victory");
        view().onBannerRead();
        EXPECT_EQ(view().shown, wayOut);
        EXPECT_FALSE(problem()) << "trying again would change nothing";
        controller->dispose();
    }
}

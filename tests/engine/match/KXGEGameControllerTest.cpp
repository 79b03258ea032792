/*
 * Runs a screen controller through whole turns, with a view that only records and with time moved
 * by hand. A test calls open to build the view and controller around a board, then ends the turn
 * or applies effects, and advances the layer in short frames so that delayed steps can run. What
 * happened is read from the events the base fixture gathers in told, the letters in turns, the
 * counts in the view and controller, and the board itself. The controller and the test share one
 * model, so a change made on either side is seen by both. The last test lets computers play both
 * sides of many battles.
 */
#include "engine/match/IKXGEGameView.h"
#include "engine/match/KXGEEngineAI.h"
#include "engine/screens/ScreenControllerMVC.h"
#include "game/battle/board/GameEngine.h"
#include "game/battle/effects/EffectModel.h"
#include "game/gui/text/TextFormat.h"
#include "platform/core/Chance.h"
#include "tests/engine/match/MatchTest.h"
#include "utils/Random.h"

using testing::ElementsAre;

namespace {

// Draws nothing for an attack or for energy. It keeps what the controller asked a view to show, so
// that a test can compare it with the model.
struct View : ScreenViewMVC, IKXGEGameView {
    explicit View(std::shared_ptr<KXGEEngine> engine) : board(std::move(engine)) {}

    std::shared_ptr<KXGEEngine> board;
    int attacks = 0;
    Dictionary<int> rivalEnergyShown;

    const std::shared_ptr<KXGEEngine>& kxEngine() const override { return board; }
    void resolveAttack(const KXGEAttackVO&) override { ++attacks; }
    // Only the rival's energy is kept, and each call replaces the last one, so a test sees the
    // final state and not the steps to it.
    void updateTeamsEnergy(const Dictionary<int>&, const Dictionary<int>& rival) override {
        rivalEnergyShown = rival;
    }

protected:
    void init() override {
        ScreenViewMVC::init();
        // The engine of the computers' battles is put on the stage nowhere else: advancing the
        // layer reaches it through this view.
        addChild(board);
    }
};

// Gives the base class the test's own view and model where it asks for new ones. The using
// declaration opens applyEffectsInKXEngine to tests that play effects without a turn around them.
struct Controller : ScreenControllerMVC {
    Controller(std::shared_ptr<View> battleView, KXGEGameModelPtr battleModel)
        : _battleView(std::move(battleView)), _battleModel(std::move(battleModel)) {}

    using ScreenControllerMVC::applyEffectsInKXEngine;
    int ends = 0;

protected:
    KXGEScreenViewPtr createView() override { return _battleView; }
    ScreenModelMVCPtr instanceOfScreenModelMVC() override { return _battleModel; }
    // Counts first and then lets the base class finish as usual, so the tests see the real ending,
    // such as the board being disabled.
    void onGameFinished() override {
        ++ends;
        ScreenControllerMVC::onGameFinished();
    }

private:
    std::shared_ptr<View> _battleView;
    KXGEGameModelPtr _battleModel;
};

struct KXGEGameControllerTest : MatchTest {
    std::shared_ptr<View> view;
    std::shared_ptr<Controller> controller;
    std::string turns; // P and R, for the sides whose turns have begun

    // Builds a fresh view and controller around the given board. It must run before the turn is
    // ended, and once for each battle, since the listener that fills turns hangs on the new view.
    void open(const std::shared_ptr<KXGEEngine>& engine) {
        TextFormat::registerFormats();
        view = make<View>(engine);
        layer->stage()->addChild(view);
        controller = make<Controller>(view, model);
        controller->preinitialize({}, {});
        // The model is asked while the event runs, so the letter names the side whose turn begins,
        // not the one that has just ended.
        view->addEventListener("TURN_CHANGED", view.get(), [this] { turns += model->turn() ? 'R' : 'P'; });
    }
    // Moves time in frames of 0.05 seconds instead of one jump, so that what one frame starts can
    // go on in the next. Rounding may add a frame, so tests leave some room around the moments
    // they check.
    void advance(double seconds) {
        for (; seconds > 0; seconds -= 0.05)
            layer->advance(0.05);
    }
    /// The first power that can be paid, then a move.
    void playForTheUser(const std::shared_ptr<KXGEEngine>& engine) {
        // Only one power is launched in a call. The battle loop calls again whenever the board is
        // enabled in the user's turn, so the remaining powers get their chance before the move is
        // made.
        for (const auto& unit : game->userHeroes)
            for (const auto& power : unit->powers)
                if (unit->canAct() && game->userEnergy[power->type()] >= power->energyCost())
                    return model->applyPowerEffect(unit->id, power, KXPlayer::USER, engine);
        engine->pickAIMove();
    }
    // Wraps a single change to a single gem as an effect of the rival's, in the form the
    // controller plays.
    std::shared_ptr<KXGEPowerEffectResponse> response(const std::string& key, KXGEGemEffectApplied change) {
        const auto list = make<KXGEPowerEffectResponse>();
        list->playerType = KXPlayer::RIVAL;
        list->listEffectResponse = {make<KXGEEffectResponse>(key)};
        list->listEffectResponse[0]->gemsAffected = {std::move(change)};
        return list;
    }
};

}

// The powers run inside endOfTurn itself, which is why their events are checked before any time
// has passed; the move needs the frames that follow.
TEST_F(KXGEGameControllerTest, TheRivalLaunchesItsPowersBeforeItsTurnBeginsThenMoves) {
    open(board);
    // Enough for two launches at 10 each: 25 - 10 - 10 leaves the 5 that the view has to show, and
    // 5 can't pay for a third.
    game->rivalEnergy = {{"red", 25}};
    // The power asks for a target, and its second key is one that no effect answers to. That key
    // must neither stop the power nor add an event.
    game->rivalHeroes[2]->powers = {
        power("{'paralyzing': {'numTargets': 1, 'numRounds': 1, 'randomTarget': 'false'},"
              " 'of-a-later-version': {}}")};
    // Launching powers isn't the end of a round for a counter: it has to read 3 still after both
    // launches.
    const auto counter = make<KXGECounterModifier>();
    counter->value = 3;
    counter->playerType = KXPlayer::RIVAL;
    board->gemAt({3, 2})->setModifier(counter);

    board->endOfTurn();
    // Nobody in the test answers the request for a target. The rival chooses for itself, so the
    // paralysis follows straight after the request, in both launches.
    EXPECT_THAT(told, ElementsAre("REQUIRE_SELECT_GEM", "HERO_PARALYZED dovan-1", "POWER_APPLIED",
                                  "REQUIRE_SELECT_GEM", "HERO_PARALYZED dovan-1", "POWER_APPLIED"));
    EXPECT_EQ(view->rivalEnergyShown["red"], 5);
    EXPECT_EQ(view->attacks, 0);
    EXPECT_EQ(counter->value, 3);
    advance(10);
    EXPECT_GT(view->attacks, 0);
    // With powers launched, only the player's turn is announced. The tests where the rival
    // launches none hear R and then P.
    EXPECT_EQ(turns, "P");
    EXPECT_TRUE(board->isEnabled());
}

// Without a limit this power would run for ever: 10 - 10 + 12 leaves 12, which pays for it again.
// The limit is for one turn, so the next turn launches it once more.
TEST_F(KXGEGameControllerTest, APowerThatEarnsBackWhatItCostsIsLaunchedOnceInATurn) {
    open(board);
    game->rivalEnergy = {{"red", 10}};
    game->rivalHeroes[0]->powers = {power("{'energy-modifier': {'types': 'red', 'num': 12}}")};
    board->endOfTurn();
    EXPECT_THAT(told, ElementsAre("POWER_APPLIED"));
    advance(10);
    EXPECT_TRUE(board->isEnabled()) << "the rival has moved";
    // Does by hand what a move would do, so that the turn can be ended again without playing a
    // match for the user.
    board->setEnabled(false);
    board->endOfTurn();
    EXPECT_THAT(told, ElementsAre("POWER_APPLIED", "POWER_APPLIED"));
}

// Paralysis is looked at again after the powers, not only when the turn is handed over. Otherwise
// the rival would still swap gems here.
TEST_F(KXGEGameControllerTest, ARivalWhoseOwnPowerParalysesItMakesNoMove) {
    // The listener paralyses the whole side at the moment the power is done, between the launch
    // and the move.
    model->addEventListener("POWER_APPLIED", model.get(), [this] {
        for (const auto& rival : game->rivalHeroes)
            rival->turnsParalized = 2;
    });
    open(board);
    game->rivalEnergy = {{"red", 10}};
    game->rivalHeroes[0]->powers = {power("{'energy-modifier': {'types': 'red', 'num': 1}}")};
    int swaps = 0;
    board->addEventListener("GEMS_INTERCHANGED", board.get(), [&swaps] { ++swaps; });
    board->endOfTurn();
    advance(10);
    EXPECT_EQ(swaps, 0);
    EXPECT_TRUE(board->isEnabled());
}

// The rival's turn begins and passes back without an attack. Its one round of paralysis is used up
// by the lost turn, so it can act the next time.
TEST_F(KXGEGameControllerTest, AParalysedSideLosesItsTurn) {
    open(board);
    for (const auto& rival : game->rivalHeroes)
        rival->turnsParalized = 1;
    board->endOfTurn();
    advance(1.8);
    EXPECT_EQ(turns, "RP");
    EXPECT_EQ(view->attacks, 0);
    EXPECT_FALSE(game->rivalHeroes[0]->isParalized());
}

// Both counters stand at 1 and come due at this end of turn. They act one after the other, each
// waiting for the board, and only then does the rival move.
TEST_F(KXGEGameControllerTest, ACounterActsBeforeTheMoveForTheSideThatSetIt) {
    open(board);
    const Value due = json("{'gems-change': {'targetType': 'red', 'newType': 'white', 'numTargets': 1},"
                           " 'life-modifier': {'value': -7, 'isPercent': 'false', 'numTarget': 2}}");
    // The second counter names a hero who isn't in the match. It must act all the same, so the
    // hero's id can't be needed to find the side.
    for (const auto& [column, heroId] : {std::pair(2, "pellam-1"), std::pair(3, "nobody")}) {
        const auto counter = make<KXGECounterModifier>();
        counter->value = 1;
        counter->playerType = KXPlayer::RIVAL;
        counter->heroId = heroId;
        counter->effectsParams = due.table();
        board->gemAt({column, 0})->setModifier(counter);
    }
    // The gem is held on to here because the board may have changed by the time it is looked at.
    const auto gem = board->gemAt({2, 0});

    board->endOfTurn();
    // Long enough for the first counter and too short for the second: one event, and 7 health lost
    // instead of 14.
    advance(0.6);
    EXPECT_FALSE(gem->hasModifier());
    EXPECT_EQ(game->userHeroes[0]->currentHP(), game->userHeroes[0]->maxHP() - 7);
    EXPECT_THAT(told, ElementsAre("COUNTER_APPLIED"));
    EXPECT_EQ(view->attacks, 0) << "the board isn't still yet";
    advance(10);
    EXPECT_EQ(told[1], "COUNTER_APPLIED");
    EXPECT_EQ(turns, "RP");
}

// Shows which effects finish inside the call and which keep the caller waiting. The next effect of
// a power starts only when the one before reports that it is done, so one that never did would
// stop the match.
TEST_F(KXGEGameControllerTest, EffectsFollowEachOtherOnTheBoard) {
    open(board);
    bool isDone = false;
    // Returns whether the effect was done before the call came back. The flag stays shared with
    // the callback, so it can still turn true while time advances.
    const auto play = [&](const std::string& key, KXGEGemEffectApplied change) {
        isDone = false;
        controller->applyEffectsInKXEngine(response(key, std::move(change)), [&] { isDone = true; });
        return isDone;
    };
    EXPECT_TRUE(play("tokens", {.pos = {0, 0}, .modifierType = "ATTACK", .modifierValue = 4}));
    // The token belongs to the side that launched the power, which is taken from the response and
    // not from the change to the gem.
    EXPECT_EQ(board->gemAt({0, 0})->modifier()->playerType, KXPlayer::RIVAL);
    EXPECT_TRUE(play("gems-destruction", {.pos = {0, 0}})) << "nothing to destroy, nothing to wait for";
    // Without a second cell there is nothing to swap, so this too ends at once.
    EXPECT_TRUE(play("gems-interchange", {.pos = {0, 0}}));
    EXPECT_TRUE(play("life-modifier", {}));

    EXPECT_FALSE(play("gems-change", {.pos = {1, 1}, .newType = "yellow"}));
    // The grid already holds the new label while the gem is still changing on the screen; only the
    // callback waits.
    EXPECT_EQ(board->grid().at({1, 1}), "yellow");
    advance(10);
    EXPECT_TRUE(isDone);
    EXPECT_FALSE(play("gems-destruction", {.pos = {0, 0}, .destroy = true}));
    advance(10);
    EXPECT_TRUE(isDone);
    // The destroyed gem has been replaced by the time all is done: 4 columns by 3 rows make 12.
    EXPECT_EQ(board->gems().size(), 12u);
}

/// Two gems change places, then it is the turn of what was worked out for one of them before.
TEST_F(KXGEGameControllerTest, AnEffectFollowsTheGemsThatWereChosen) {
    // The fixture's plain effect model is replaced in the container too, so that the controller's
    // side and the test work with the same one.
    KXGEModelContainer::instance().setModel(KXGEEffectModel::KEY, effects = make<EffectModel>());
    open(board);
    const auto power = make<KXGEPowerEffectResponse>();
    // Works an effect out at once, on the board as it stands now. All four name cell {0, 0} before
    // anything has moved, and so mean the gem that lies there now.
    const auto add = [&](const std::string& key, const std::string& params, Cells cells) {
        power->listEffectResponse.push_back(
            effects->applyEffect({.effectKey = key,
                                  .params = json("{" + params + "}"),
                                  .game = game,
                                  .engine = board,
                                  .requiredParams = {.cells = std::move(cells)}}));
    };
    add("gems-interchange", "", {{0, 0}, {3, 2}});
    add("tokens", "'attack': 4", {{0, 0}});
    add("destroy-row-or-column", "'type': 'row'", {{0, 0}});
    add("tokens", "'attack': 7", {{0, 0}}); // gone by then

    const auto chosen = board->gemAt({0, 0});
    const auto first = board->gems();
    // What must survive: the gems of rows 0 and 1 without the chosen one, 7 in all. The swap takes
    // the chosen gem to {3, 2}, so row 2 is the one destroyed.
    const auto left = filtered(first, [&](const KXGemPtr& gem) { return gem != chosen && gem->pos().y < 2; });
    bool isDone = false;
    controller->applyEffectsInKXEngine(power, [&] { isDone = true; });
    EXPECT_EQ(chosen->modifier()->value, 4);
    // 12 - 4 leaves 8: the 7 above and the gem that came to {0, 0} in the swap. Had the effect
    // kept to the cell, row 0 would be gone instead.
    EXPECT_EQ(board->gems().size(), 8u) << "its new row is gone";
    EXPECT_THAT(board->gems(), testing::IsSupersetOf(left));
    advance(10);
    EXPECT_TRUE(isDone);
    // The last token was meant for a gem that is destroyed by then. It must not land on whatever
    // has taken its cell.
    EXPECT_TRUE(std::ranges::none_of(board->gems(), [](const KXGemPtr& gem) {
        const auto& token = static_cast<KXGEGem&>(*gem).modifier();
        return token && token->value == 7;
    }));
}

/// The player's last hit ends the battle; the units of the save game are as they left it.
TEST_F(KXGEGameControllerTest, TheMatchEndsWithTheLastRival) {
    open(board);
    rules->startMatch({}, {});
    game->userHeroes[0]->setCurrentHP(42);
    for (const auto& rival : game->rivalHeroes)
        rival->setCurrentHP(1);
    const auto strike = power("{'life-modifier': {'value': -50, 'numTarget': 3}}");
    model->applyPowerEffect("dovan-1", strike, KXPlayer::USER, board);
    EXPECT_EQ(controller->ends, 1);
    EXPECT_FALSE(board->isEnabled());
    EXPECT_EQ(dovan().currentHP(), 42);
}

/// VESPARON_BATTLES=2000 makes a soak of it.
TEST_F(KXGEGameControllerTest, ComputersFightUntilOneSideHasFallen) {
    // The number of battles can be raised from outside. Much fewer than 30 may fail the last
    // check, which wants each of the powers launched at least once.
    const char* wanted = std::getenv("VESPARON_BATTLES");
    const int battles = wanted ? std::atoi(wanted) : 30;
    KXGEModelContainer::instance().setModel(KXGEEffectModel::KEY, make<EffectModel>());
    const std::vector<std::string> units = {"dovan-1",  "tessik-1", "brannor-1", "grathok-1",
                                            "pellam-1", "ilsena-1", "koruma-1"};
    const std::vector<std::string> powers = {
        "power-red-character",    "power-green-character",  "power-white-character", "power-blue-character",
        "power-purple-character", "power-yellow-character", "power-red-solvanteer",  "power-white-solvanteer",
        "power-blue-common",      "power-green-talonwing",  "power-purple-talonwing"};
    // Draws a team from the full list each time, so the same id can fight on both sides.
    const auto team = [&] {
        return mapped(randomPart(units, randomInteger(1, 3)), [&](const std::string& id) {
            const auto unit = hero(id);
            for (const std::string& power : randomPart(powers, 3))
                unit->powers.push_back(
                    make<KXGEPowerVO>(templatesModel->getPowerTeamplateByID(power), randomInteger(1, 3)));
            return unit;
        });
    };

    std::set<std::string> launched;
    // Added once, outside the loop, because the same model serves each battle.
    model->addEventListener(KXGEGameModelEvent::POWER_APPLIED, board.get(), [&](Event& event) {
        launched.insert(event.data.object<KXGEPowerEffectResponse>()->power->templateID());
    });
    int turnsPlayed = 0;
    for (int battle = 0; battle < battles; ++battle) {
        // Both sources of chance start from the number of the battle, so the number in a failure
        // message tells which one to repeat.
        seedChance(std::uint64_t(battle));
        Random::shared().setSeed(battle);
        game = make<KXGEGameVO>();
        game->userHeroes = team();
        game->rivalHeroes = team();
        model->initGame(game);
        auto& settings = KXGlobalModel::instance();
        settings.gemsLabels = {"orange", "purple", "blue", "yellow", "white", "red"};
        for (const std::string& gem : settings.gemsLabels) {
            game->userEnergy.set(gem, 30);
            game->rivalEnergy.set(gem, 30);
        }
        settings.gridNumGems = {8, 6};
        settings.currentTurn = KXTurn::PLAYER_TURN;
        settings.setEngineAIClass(ClassRecord::of<KXGEEngineAI>());
        turns.clear();
        const auto engine = make<GameEngine>(0);
        // The controller has to be listening before the engine is initialized and the battle
        // starts.
        open(engine);
        engine->initialize();

        double idle = 0;
        // Counts the simulated seconds since the last new turn. A battle that stands still fails
        // after 200 of them, and one that only goes round in circles after 2000 turns.
        for (std::size_t seen = 0; controller->ends == 0; idle += 0.1) {
            layer->advance(0.1);
            if (turns.size() != seen) idle = 0;
            seen = turns.size();
            ASSERT_LT(idle, 200) << "battle " << battle << " hangs in turn " << seen;
            ASSERT_LT(seen, 2000u) << "battle " << battle << " never ends";
            if (!engine->isEnabled() || model->turn() != KXPlayer::USER) continue;

            // Whenever the user may play, the board must be full, 8 by 6, and the grid must agree
            // with the gems that are shown.
            ASSERT_EQ(engine->gems().size(), 48u);
            for (const KXGemPtr& gem : engine->gems())
                ASSERT_EQ(engine->grid().at(gem->pos()), gem->type());
            engine->setEnabled(false);
            playForTheUser(engine);
        }
        const auto isAlive = &KXGEHeroVO::isAlive;
        // Exactly one side may have someone standing: a battle that ends with both alive, or with
        // nobody, fails.
        EXPECT_NE(std::ranges::any_of(game->userHeroes, isAlive),
                  std::ranges::any_of(game->rivalHeroes, isAlive));
        turnsPlayed += int(turns.size());
        controller->dispose();
    }
    EXPECT_EQ(launched.size(), powers.size());
    std::printf("%d battles, %d turns\n", battles, turnsPlayed);
}

/*
 * Plays scripted boards move by move without a display and checks which swaps they accept, where
 * special gems arise and when the script ends. deal() fills the global settings, makes the board
 * and listens to its events. play() and letRivalPlay() each start one move and leave the rest to
 * settle(), which moves the time on until a listener reports the end. The listeners and settle()
 * share matched and isSettled.
 */
#include "game/tutorial/battles/ScriptedGameEngine.h"

#include "engine/match/KXGEEngineAI.h"
#include "kxengine/KXEventTypes.h"
#include "platform/lattice/Layer.h"
#include "platform/lattice/Stage2D.h"
#include "platform/runtime/Application.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

namespace {

struct Board : ScriptedGameEngine {
    using ScriptedGameEngine::ScriptedGameEngine;
    void swap(Cell a, Cell b) { interChangeGems(getGemAtPos(a), getGemAtPos(b)); }
};

struct ScriptedGameEngineTest : testing::Test {
    std::shared_ptr<runtime::Application> application =
        make<runtime::Application>(runtime::StartOptions{.display = runtime::StartOptions::Display::NONE});
    lattice::LayerPtr layer = make<lattice::Layer>();
    std::shared_ptr<Board> board;
    int matched = 0;
    bool isSettled = false;

    void deal(int gameType, const BoardScript& script) {
        // The settings are global, so they are reset and filled again before the board is made.
        auto& settings = KXGlobalModel::instance();
        settings.reset();
        settings.gemsLabels.clear();
        for (const auto& [letter, label] : script.gems)
            settings.gemsLabels.emplace_back(label);
        // Eight columns and one row for each entry of the layout: seven entries give the 56 gems
        // that the tests count.
        settings.gridNumGems = {8, int(script.layout.size())};
        settings.setEngineAIClass(ClassRecord::of<KXGEEngineAI>());
        settings.engineAI()->difficultyLevel = 4; // takes the best of what it is offered
        layer->start();
        board = make<Board>(gameType, script);
        board->isTaught = true;
        layer->stage()->addChild(board);
        // A move ends in one of two ways, a finished turn or a swap taken back, and both have to
        // stop the waiting.
        board->addEventListener(KXEventTypes::TURN_FINISHED, board.get(), [this] { isSettled = true; });
        board->addEventListener(KXEventTypes::GEMS_INTERCHANGED_WRONG, board.get(),
                                [this] { isSettled = true; });
        board->addEventListener(KXEventTypes::GEMS_MATCHED, board.get(), [this] { ++matched; });
        board->setTurn(KXTurn::PLAYER_TURN);
        board->initialize();
        advance(3);
    }
    void advance(double seconds) {
        for (; seconds > 0; seconds -= 0.05)
            layer->advance(0.05);
    }
    /// Gives the number of cascades; 0 for a swap that is taken back.
    int settle() {
        // Cleared after the move has been started, so this counts on the events coming with the
        // time and not within the call that starts it.
        isSettled = false;
        matched = 0;
        // At most 200 steps of 0.05, about ten seconds, so a board that never reports an end fails
        // its test instead of hanging it.
        for (int i = 0; i < 200 && !isSettled; ++i)
            advance(0.05);
        advance(1);
        return matched;
    }
    int play(Cell a, Cell b) {
        board->setTurn(KXTurn::PLAYER_TURN);
        board->updateModifiersGemsOnTurn();
        board->gridIsValid();
        board->swap(a, b);
        return settle();
    }
    int letRivalPlay() {
        board->enableAIMove();
        return settle();
    }
    // Column and row of each special gem, run together: a single one at {5, 2} gives "52", and a
    // board of plain gems gives an empty text.
    std::string special() const {
        std::string cells;
        for (const KXGemPtr& gem : board->gems())
            if (std::static_pointer_cast<KXGEGem>(gem)->metaType() != KXGEGem::META_TYPE_GEM)
                cells += std::to_string(gem->pos().x) + std::to_string(gem->pos().y);
        return cells;
    }
};

}

TEST_F(ScriptedGameEngineTest, TheFirstBattleOfShipsOffersEachLessonItsGems) {
    deal(1, BoardScript::STARSHIP);
    EXPECT_EQ(play({4, 3}, {5, 3}), 1);
    EXPECT_EQ(letRivalPlay(), 1);
    // A refused swap doesn't use up the step, as the right one is accepted next.
    EXPECT_EQ(play({5, 2}, {6, 2}), 0) << "not the swap that makes a line gem";
    EXPECT_EQ(play({5, 1}, {5, 2}), 1);
    EXPECT_EQ(special(), "52");
    EXPECT_EQ(letRivalPlay(), 1);
    // Moves the special gem that has just arisen at {5, 2}.
    EXPECT_EQ(play({5, 2}, {4, 2}), 1);
    EXPECT_EQ(letRivalPlay(), 1);
    EXPECT_EQ(play({4, 2}, {5, 2}), 1);
    EXPECT_EQ(special(), "44");
    EXPECT_TRUE(board->isScripted());
    // The last step of the script again starts from a special gem, the one at {4, 4}. Only when it
    // has been played does the board become an ordinary one.
    EXPECT_EQ(play({4, 4}, {4, 3}), 1);
    EXPECT_FALSE(board->isScripted());
    EXPECT_EQ(board->gems().size(), 56u);
}

TEST_F(ScriptedGameEngineTest, WithoutItsLessonAStepAllowsEverySwap) {
    deal(1, BoardScript::STARSHIP);
    play({4, 3}, {5, 3});
    letRivalPlay();
    board->isTaught = false; // the player has lost, and knows the lessons
    // The same swap gives 0 in the test above, where the lesson is still taught.
    EXPECT_EQ(play({5, 2}, {6, 2}), 1);
}

TEST_F(ScriptedGameEngineTest, TheFirstTalkIsFiveSwaps) {
    deal(2, BoardScript::DIPLOMACY);
    EXPECT_EQ(play({4, 3}, {5, 3}), 1);
    EXPECT_EQ(play({5, 5}, {4, 5}), 1);
    EXPECT_EQ(play({5, 1}, {5, 2}), 1);
    EXPECT_EQ(play({0, 0}, {1, 0}), 1);
    EXPECT_TRUE(board->isScripted());
    EXPECT_EQ(play({4, 0}, {3, 0}), 1);
    EXPECT_FALSE(board->isScripted());
}

TEST_F(ScriptedGameEngineTest, WhoPlaysSomethingElseGetsAnOrdinaryBoard) {
    deal(1, BoardScript::STARSHIP);
    // The missing gem leaves the board different from its script, which has to end there; the gap
    // is filled and a move must be possible.
    board->destroyGemsAtPositions({{0, 0}}); // as a power does
    advance(3);
    EXPECT_FALSE(board->isScripted());
    EXPECT_TRUE(board->gridIsValid());
    EXPECT_EQ(board->gems().size(), 56u);
}

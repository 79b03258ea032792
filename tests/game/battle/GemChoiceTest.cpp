/*
 * Plays a character battle through its controller as a player would, by sending the events of the
 * view and the board, and checks energy and whose move it is. The fixture lets a ComputersBattle
 * prepare data and scene, ends that battle's own controller and puts one with a picture-free view
 * in its place. No real time passes: wait() steps tweens and battle together. A test calls
 * begin(), or launchPower() which calls it, before it touches the board.
 */
#include "game/battle/PopupQuestion.h"
#include "kxengine/KXEventTypes.h"
#include "platform/tween/Tweening.h"
#include "tests/Folders.h"
#include "tests/game/battle/ComputersBattle.h"

#include <gtest/gtest.h>

namespace {

/// The battle's own view, without pictures.
struct View : GameView, ICharacterGameView {
    void loadAssets(Callback<> success, Callback<>) override { success(); }
    void enterAnimation(Callback<> complete) override { complete(); }
};

struct Controller : CharacterGameController {
protected:
    KXGEScreenViewPtr createView() override { return make<View>(); }
};

/// Tessik can turn three gems red, for 10 of the 15 blue energy that she has.
struct GemChoiceTest : testing::Test {
    // Declared first, so it is built before the members below, whose initialisers look up a hero
    // and a power template.
    ComputersBattle battle{folders::source()};
    std::shared_ptr<Controller> controller = make<Controller>();
    KXGEHeroVOPtr tessik = ComputersBattle::hero("tessik-1");
    KXGEPowerVOPtr power = make<KXGEPowerVO>(templates().getPowerTeamplateByID("power-blue-character"), 1);

    GemChoiceTest() {
        tessik->powers = {power};
        battle.start({tessik}, {ComputersBattle::hero("pellam-1")}); // prepares what a battle needs
        // Just the preparation is wanted. The controller declared above plays the tests on the
        // same root.
        battle.controller->dispose();
    }
    ~GemChoiceTest() override { controller->dispose(); }

    void begin() {
        controller->preinitialize([this] { controller->initialize(battle.root, {}, {}); }, {});
        battle.step(3);
    }
    void launchPower() {
        begin();
        // The energy has to be there before the power is triggered: 15 blue, of which 10 are the
        // price, so 5 remain once it has acted.
        controller->model()->game()->addEnergy(true, "blue", 15);
        controller->baseView()->dispatchEvent(GameController::EVENT_POWER_TRIGGERED, true,
                                              make<HeroPowerDAO>(tessik->id, power, false));
    }
    void wait(double seconds) {
        // Rounding can leave a tiny rest above zero, so a wait may last one step longer than
        // asked: wait(1) makes eleven steps, wait(0.1) exactly one.
        for (; seconds > 0; seconds -= 0.1) {
            tween::step(0.1);
            battle.step(0.1);
        }
    }
    KXGEEngine& board() const { return *static_cast<View&>(*controller->baseView()).kxEngine(); }
    void pick(Cell cell) const {
        board().dispatchEvent(KXEventTypes::GEM_SELECTED, true, board().getGemAtPos(cell));
    }
    int energy() const { return controller->model()->game()->userEnergy["blue"]; }
    // Two separate switches of the board; the player has the move when both are on.
    bool isPlayersMove() const { return board().fluxEnabled() && board().isEnabled(); }
};

}

TEST_F(GemChoiceTest, ThePowerActsOnceAllGemsArePicked) {
    launchPower();
    // The second pick of {2, 1} takes it back, so four picks leave two gems chosen, one short of
    // the three that the power needs.
    for (const Cell cell : {Cell{0, 0}, {2, 1}, {2, 1}, {4, 2}}) // one is put back
        pick(cell);
    wait(1);
    EXPECT_EQ(energy(), 15);
    EXPECT_FALSE(board().fluxEnabled());
    // The third gem completes the choice. Within 0.7 seconds the price is paid, 15 - 10 = 5, but
    // the move comes back later, when the power has run its course.
    pick({6, 3});
    wait(0.7);
    EXPECT_EQ(energy(), 5);
    EXPECT_FALSE(isPlayersMove());
    wait(10);
    EXPECT_TRUE(isPlayersMove());
}

TEST_F(GemChoiceTest, WhoCancelsKeepsTheEnergyAndTheMove) {
    launchPower();
    pick({0, 0});
    // Held once, so that the iterator found and the end it is compared with belong to the same
    // list.
    const auto& parts = controller->baseView()->children();
    const auto prompt = std::ranges::find_if(
        parts, [](const auto& part) { return std::dynamic_pointer_cast<PopupQuestion>(part) != nullptr; });
    // Stops the test here, because the iterator is dereferenced next.
    ASSERT_NE(prompt, parts.end());
    std::static_pointer_cast<PopupQuestion>(*prompt)->onExitCallback();
    wait(0.5);
    EXPECT_EQ(energy(), 15);
    EXPECT_TRUE(isPlayersMove());
    // The gem picked before the cancelling must lose its mark too, or it would look chosen in the
    // next move.
    EXPECT_TRUE(std::ranges::none_of(board().gems(), &KXGem::selected));
}

TEST_F(GemChoiceTest, ASwapThatMatchesNothingLeavesTheBoardToThePlayer) {
    begin();
    // Both events carry the two swapped gems. The first closes the board to touches, and the one
    // for a wrong swap opens it again.
    const Value gems = Value::newList({board().getGemAtPos({0, 0}), board().getGemAtPos({1, 0})});
    board().dispatchEvent(KXEventTypes::GEMS_INTERCHANGED, true, gems);
    EXPECT_FALSE(board().touchable());
    board().dispatchEvent(KXEventTypes::GEMS_INTERCHANGED_WRONG, true, gems);
    EXPECT_TRUE(board().touchable());
}

TEST_F(GemChoiceTest, ThePlayerWaitsUntilABoardWithoutMovesIsShuffled) {
    begin();
    const auto& labels = KXGlobalModel::instance().gemsLabels;
    board().grid().forEach([&](Cell cell) { // diagonals: no move
        // Before the remainder, neighbours in a row differ by 1 and those in a column by 2: {0, 0}
        // gives 0, {1, 0} gives 1 and {0, 1} gives 2.
        board().changeGemTypeAtPos(cell, labels[std::size_t(cell.x + 2 * cell.y) % labels.size()]);
    });
    controller->baseView()->dispatchEvent(KXEventTypes::GEMS_INTERCHANGED, true);
    board().setEnabled(false);
    // Asks for the player's move on a board that has none, so the move is held back until the
    // shuffle is over.
    board().enablePlayerMove();
    EXPECT_FALSE(controller->mayPlayerAct() || board().touchable());
    wait(1);
    EXPECT_TRUE(controller->mayPlayerAct() && board().touchable() && board().isEnabled());
}

TEST_F(GemChoiceTest, NobodyMovesBeforeAPassivePowerHasActed) {
    const auto passive = make<KXGEPowerTemplate>();
    passive->type = power->type();
    passive->powerType = KXGEPowerTemplate::PASSIVE;
    // Same gem type and effects as the ordinary power, so this one asks for three gems as well;
    // the kind is what differs.
    passive->powerEffectsByLevel = power->powerTemplate()->powerEffectsByLevel;
    // Replaced before begin(), since the constructor has already given her the ordinary power.
    tessik->powers = {make<KXGEPowerVO>(passive, 1)};
    begin();
    for (const Cell cell : {Cell{0, 0}, {2, 1}, {4, 2}})
        pick(cell);
    // Looks after each tenth of a second rather than once at the end, so that a move granted for a
    // moment is noticed too.
    for (int i = 0; i < 6; ++i) {
        wait(0.1);
        EXPECT_FALSE(isPlayersMove());
    }
    wait(10);
    EXPECT_TRUE(isPlayersMove());
}

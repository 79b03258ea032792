/*
 * Checks that the battle view can build itself and take attacks and turn changes with no more than
 * a game set on it, the board following the heroes after a short delay.
 */
#include "engine/screens/game/KXGEGameView.h"

#include "tests/engine/match/MatchTest.h"

TEST_F(MatchTest, ABareBattleShowsItsHeroesBeforeTheBoard) {
    const auto view = make<KXGEGameView>();
    layer->stage()->addChild(view);
    view->game = game;
    bool isComplete = false;
    view->initializeUIComponents([&] { isComplete = true; });
    EXPECT_EQ(view->children().size(), 4u) << "a figure and a panel for the first of each side";
    layer->advance(0.4);
    // The board comes between 0.4 and 0.6 seconds after the call, and completion is reported no
    // earlier than that.
    EXPECT_FALSE(view->kxEngine() || isComplete);
    layer->advance(0.2);
    ASSERT_TRUE(view->kxEngine() && isComplete);

    KXGEAttackVO attack;
    attack.attackingHeroId = "dovan-1";
    attack.deffendingHeroId = "brannor-1"; // isn't shown
    view->resolveAttack(attack);
    const int turn = KXGEGameModel::turn();
    // The turn has already passed to the other side when the callback runs.
    view->changeTurns([&] { EXPECT_NE(KXGEGameModel::turn(), turn); });
}

/*
 * Plays a battle without a display and checks that touches made while a power is choosing its
 * heroes leave the chosen target alone. Touches and the power enter as events on the views, and
 * the result is read from the battle's model, so the whole path between them is tested.
 */
#include "development/ScreenOpener.h"
#include "game/base/ScreenManager.h"
#include "game/battle/character/CharacterGameController.h"
#include "game/battle/character/CharacterGameView.h"
#include "game/main/Main.h"
#include "game/rules/lookups.h"
#include "localbackend/LocalBackend.h"

#include <gtest/gtest.h>

TEST(TargetTest, TheTouchedRivalIsHitWhateverAPowerHasAskedForMeanwhile) {
    const auto application =
        make<runtime::Application>(runtime::StartOptions{.display = runtime::StartOptions::Display::NONE});
    const LocalBackend backend(*application, "rich");
    const auto game = make<Main>([] {
        return make<development::ScreenOpener>("game_character", Table{{"seed", "7"}}, Callback<>());
    });
    const auto run = [&](double seconds) {
        for (double time = 0; time < seconds; time += 0.05)
            application->step(50);
    };
    run(15);
    const auto battle =
        std::dynamic_pointer_cast<CharacterGameController>(getModel<ScreenManager>()->currentScreen());
    ASSERT_TRUE(battle);
    const auto& rules = *battle->model();
    // Asks the model afresh at each call, since the target changes between the checks.
    const auto target = [&] { return battle->model()->deffendingHero(KXPlayer::RIVAL)->id; };
    const auto rivals = rules.game()->rivalHeroes;
    // The test needs two rivals: rivals[1] as the chosen target and rivals[0] as the one that
    // could wrongly replace it.
    ASSERT_GT(rivals.size(), 1u);
    const auto& view = dynamic_cast<CharacterGameView&>(*battle->baseView());
    const auto touch = [&](const KXGEHeroVOPtr& hero) {
        const auto card = view.playersViews()[hero->id];
        card->dispatchEvent(HeroPlayerView::HERO_TOUCHED_EVENT, true, card);
    };

    touch(rivals[1]);
    EXPECT_EQ(target(), rivals[1]->id);

    const auto power = make<KXGEPowerVO>(templates().getPowerTeamplateByID("power-yellow-character"), 1);
    battle->baseView()->dispatchEvent(GameController::EVENT_POWER_TRIGGERED, true,
                                      make<HeroPowerDAO>(rules.game()->userHeroes[0]->id, power, false));
    ASSERT_TRUE(view.isChoosingHeroes());
    // Touches everyone, so the power gets what it can take. Both rivals are among them, and a
    // touch wrongly read as a choice of target could move it.
    for (const auto& hero : battle->model()->getAllHeros())
        touch(hero);
    // Time for the power to play out; after it, touches choose the target again.
    run(10);
    ASSERT_FALSE(view.isChoosingHeroes());
    EXPECT_EQ(target(), rivals[1]->id);
    touch(rivals[0]);
    EXPECT_EQ(target(), rivals[0]->id);
    game->dispose();
}

/*
 * Runs the complete program without a display and checks battle screens by what they show and
 * allow. A fixture opens one screen against a local back end, then steps the application in 50 ms
 * frames and sends touches to its stage; a derived fixture adds shortcuts into a battle of heroes.
 * A screen must be opened before anything else, since the game, the board and the listener that
 * gathers lessons exist only from then on. Effects, popups and lessons need time to appear or
 * leave, so the tests let some pass before they look.
 */
#include "development/ScreenOpener.h"
#include "engine/gui/KXGEPopupManager.h"
#include "game/base/Prism3DManager.h"
#include "game/base/ScreenManager.h"
#include "game/base/TutorialManager.h"
#include "game/battle/character/CharacterGameController.h"
#include "game/battle/character/CharacterGameView.h"
#include "game/battle/effects/AnimEffectEnergyModifier.h"
#include "game/catalogue/ScreensIds.h"
#include "game/catalogue/TutorialKeys.h"
#include "game/gui/popups/battle/PopupGameStarshipInfo.h"
#include "game/main/Main.h"
#include "game/rules/lookups.h"
#include "localbackend/LocalBackend.h"
#include "tests/game/gui/shown.h"

#include <gmock/gmock.h>

using testing::ElementsAre, testing::IsEmpty;

namespace {

/// A battle as the player meets it: the whole program, and fingers on its screen.
struct BattleScreensTest : testing::Test {
    using Phase = runtime::TouchInput::Phase;

    // Declared ahead of the back end and the game because members are destroyed in reverse order,
    // and both work with the application.
    std::shared_ptr<runtime::Application> application =
        make<runtime::Application>(runtime::StartOptions{.display = runtime::StartOptions::Display::NONE});
    std::optional<LocalBackend> backend;
    std::shared_ptr<Main> game;
    std::vector<std::string> lessons; // in the order in which they have begun

    // The game is null if opening failed. It is disposed of in the body, while the back end and
    // the application still exist.
    ~BattleScreensTest() override {
        if (game) game->dispose();
    }

    // The back end has to be there before the game that talks to it. The fixed seed is set last,
    // so it also wins over one passed in `more`.
    void open(const char* screen, const char* player = "rich", const Table& more = {}) {
        backend.emplace(*application, player);
        Table parameters = more;
        parameters.set("seed", "7");
        game = make<Main>([=] { return make<development::ScreenOpener>(screen, parameters, Callback<>()); });
        run(15);
        // Added after the first 15 seconds, so a lesson that begins while the screen opens is not
        // recorded.
        statsManager().addEventListener(
            KXGEStatsEvent::START_TUTORIAL, &statsManager(), [this](Event& event) {
                const std::string lesson = event.data["tutorial"].text(); // once for each of its texts
                if (!contains(lessons, lesson)) lessons.push_back(lesson);
            });
    }
    // One step is 50 ms, so run(0.05) makes exactly one step and run(1) about twenty.
    void run(double seconds) {
        for (double time = 0; time < seconds; time += 0.05)
            application->step(50);
    }
    // Asks for the current screen at each call. A screen of another type gives an Error here and
    // not a null pointer later in a test.
    template <class Controller = GameController>
    static std::shared_ptr<Controller> battle() {
        const auto shown = std::dynamic_pointer_cast<Controller>(getModel<ScreenManager>()->currentScreen());
        if (!shown) throw Error("There is no battle");
        return shown;
    }
    static KXGEEngine& board() { return *dynamic_cast<IGameView&>(*battle()->baseView()).kxEngine(); }

    // Each phase gets a frame of its own, so the game has dealt with one before the next arrives.
    void touch(Phase phase, Point place) {
        runtime::TouchInput input(0, phase, place);
        application->stage()->dispatchEvent(input);
        run(0.05);
    }
    void tap(Point place) {
        touch(Phase::BEGAN, place);
        touch(Phase::ENDED, place);
    }
    void swipe(Point from, Point to) {
        touch(Phase::BEGAN, from);
        touch(Phase::MOVED, to);
        touch(Phase::ENDED, to);
    }
    // Takes the gem's bounds at the moment of the call: x 100 and width 40 give 120. Ask again
    // after the gems have moved.
    static Point middleOf(Cell cell) {
        const Rectangle gem = board().getGemAtPos(cell)->bounds(nullptr);
        return {gem.x + gem.width / 2, gem.y + gem.height / 2};
    }
};

/// Three heroes on each side.
struct CardsBattleTest : BattleScreensTest {
    // The lists are copies, but their pointers lead to the battle's own heroes, so a change to a
    // hero here is a change in the battle.
    std::shared_ptr<CharacterGameController> fight;
    std::vector<KXGEHeroVOPtr> own, rivals;

    CardsBattleTest() {
        open(ScreensIds::GAME_CHARACTER);
        fight = battle<CharacterGameController>();
        own = fight->model()->game()->userHeroes;
        rivals = fight->model()->game()->rivalHeroes;
    }
    CharacterGameView& view() const { return dynamic_cast<CharacterGameView&>(*fight->baseView()); }
    HeroPlayerViewPtr card(const KXGEHeroVOPtr& hero) const { return view().getPlayerView(hero); }
    // Sends the event from the card itself. No place on the screen is involved, so it works even
    // when a panel or popup covers the card.
    void touchCard(const KXGEHeroVOPtr& hero) const {
        card(hero)->dispatchEvent(HeroPlayerView::HERO_TOUCHED_EVENT, true, card(hero));
    }
    std::string target() const { return fight->model()->deffendingHero(KXPlayer::RIVAL)->id; }
    bool isPanelShown(const char* name) const { return view().childByName(name)->visible(); }
    /// The light that runs along the bar of a full power.
    static bool isShining(const HeroPlayerView& card) {
        prism::NodePtr node = card.characterMesh3D();
        while (!node->find("Power Full_Bar_01"))
            node = node->parent();
        return node->find("Power Full_Bar_01")->visible;
    }
};

}

TEST_F(CardsBattleTest, TheTouchedRivalIsHitWhateverAPowerHasAskedForMeanwhile) {
    ASSERT_GT(rivals.size(), 1u);
    touchCard(rivals[1]);
    EXPECT_EQ(target(), rivals[1]->id);

    const auto power = make<KXGEPowerVO>(templates().getPowerTeamplateByID("power-yellow-character"), 1);
    // The power is paid for with energy, so exactly its cost is added before it is triggered.
    fight->model()->game()->addEnergy(true, power->type(), power->energyCost());
    view().dispatchEvent(GameController::EVENT_POWER_TRIGGERED, true,
                         make<HeroPowerDAO>(own[0]->id, power, false));
    ASSERT_TRUE(view().isChoosingHeroes());
    // Touches heroes of both sides while the power waits for a choice, rivals[0] among them. A
    // touch that answers the power must not count as a new target.
    for (const auto& hero : fight->model()->getAllHeros())
        touchCard(hero);
    run(10);
    ASSERT_FALSE(view().isChoosingHeroes());
    EXPECT_EQ(target(), rivals[1]->id);
    touchCard(rivals[0]);
    EXPECT_EQ(target(), rivals[0]->id);

    // rivals[0] is the target already, so a refused touch on rivals[1] has to leave it there.
    rivals[0]->behaviorsCollection.addBehavior(make<KXGEHeroBehavior>(KXGEHeroBehavior::PROVOKE, 1, 0));
    touchCard(rivals[1]);
    EXPECT_EQ(target(), rivals[0]->id) << "who provokes shields the others";
}

TEST_F(CardsBattleTest, WhoHasTappedAPowerActsAgainOnceItIsSeenAndNeverAfterTheEnd) {
    const auto launch = [&] {
        const auto& power = own[0]->powers[1]; // heals him, and asks for nobody
        fight->model()->game()->addEnergy(true, power->type(), power->energyCost());
        view().dispatchEvent(GameController::EVENT_POWER_TRIGGERED, true,
                             make<HeroPowerDAO>(own[0]->id, power, false));
    };
    touchCard(own[0]);
    run(1);
    launch();
    EXPECT_FALSE(fight->mayPlayerAct()) << "the hero's sheet still leaves";
    run(10);
    EXPECT_TRUE(fight->mayPlayerAct());

    // The battle ends one second into the power. What is still running from it must not give the
    // player the move back.
    launch();
    run(1);
    view().dispatchEvent(GameController::EVENT_FORCE_GAME_FINISHED, true);
    run(3);
    EXPECT_FALSE(fight->mayPlayerAct());
}

TEST_F(CardsBattleTest, CardsRestAsLongAsAnythingStandsAboveThem) {
    const auto isResting = [] {
        return Prism3DManager::instance().renderState() == Prism3DManager::RENDER_DISABLED;
    };
    EXPECT_FALSE(isResting());
    swipe({200, 200}, {400, 200}); // a panel, for some seconds
    touchCard(own[0]);
    run(1);
    // A popup and a panel both cover the cards here. The popup goes first, so about 1.6 seconds
    // after the swipe only the panel can keep the cards at rest; 3 seconds later it has gone too.
    KXGEPopupManager::get().removeCurrentPopUp();
    run(0.5);
    EXPECT_TRUE(KXGEPopupManager::get().isEmpty());
    EXPECT_TRUE(isResting()) << "the panel is still there";
    run(3);
    EXPECT_FALSE(isResting());
}

TEST_F(CardsBattleTest, CardsAndPanelsShowWhatHappens) {
    const int before = card(rivals[0])->lifeValueComponent();
    // Shows the damage on the card: one that read 120 reads 110 once the effect has run.
    view().showDamageEffect(rivals[0], -10, {});
    run(5);
    EXPECT_EQ(card(rivals[0])->lifeValueComponent(), before - 10);

    const auto& power = *own[0]->powers.front();
    EXPECT_FALSE(isShining(*card(own[0])));
    fight->model()->game()->addEnergy(true, power.type(), power.energyCost());
    view().updateEnergyBars();
    EXPECT_TRUE(isShining(*card(own[0])));

    for (int x = 0; x < 2; ++x) {
        // One countdown for each of the first two rivals, in cells (0, 0) and (1, 0). Only
        // rivals[0] falls, so the second shows that the others' countdowns stay.
        const auto countdown = make<KXGECounterModifier>();
        countdown->heroId = rivals[std::size_t(x)]->id;
        board().changeGemModifierAtPos({x, 0}, countdown);
    }
    rivals[0]->setCurrentHP(0);
    view().updateUI();
    const auto modifier = [](Cell cell) {
        return std::static_pointer_cast<KXGEGem>(board().getGemAtPos(cell))->modifier();
    };
    EXPECT_FALSE(modifier({0, 0})) << "what the fallen have set up never happens";
    ASSERT_TRUE(modifier({1, 0}));

    const auto countdown = std::static_pointer_cast<KXGECounterModifier>(modifier({1, 0}));
    countdown->value = 3;
    // Given its own side, the countdown takes this as one of its turns, and 3 becomes 2.
    countdown->updateModifier(countdown->playerType);
    EXPECT_THAT(shownTexts(countdown->modifierDisplayObject()), ElementsAre("2"));

    swipe({200, 200}, {400, 200});
    EXPECT_TRUE(isPanelShown(AnimEffectEnergyModifier::USER_ENERGY_PANEL));
    EXPECT_FALSE(isPanelShown(AnimEffectEnergyModifier::RIVAL_ENERGY_PANEL));
}

TEST_F(CardsBattleTest, AFullPowerIsExplainedInTheThirdTurn) {
    // A lesson already marked as seen would not begin again.
    getModel<TutorialManager>()->unmarkTutorial(TutorialKeys::TUTORIAL_CHARACTER_POWER_FILL);
    const auto& power = *own[0]->powers.front();
    fight->model()->game()->addEnergy(true, power.type(), power.energyCost());
    view().updateUI();
    // The check stands before each skip, so the second pass also proves that the first skip
    // started nothing. Only the skip after two counted turns may bring the lesson.
    for (const int turnsBefore : {1, 2}) {
        EXPECT_THAT(lessons, testing::IsEmpty());
        fight->model()->record->turnUserCounter = turnsBefore;
        board().skipTurn();
        run(2);
    }
    EXPECT_THAT(lessons, ElementsAre(TutorialKeys::TUTORIAL_CHARACTER_POWER_FILL));
}

TEST_F(BattleScreensTest, ATouchOnAShipOpensItsSheet) {
    open(ScreensIds::GAME_STARSHIP);
    for (const Point ship : {Point{150, 350}, {500, 150}}) {
        tap(ship);
        EXPECT_TRUE(std::dynamic_pointer_cast<PopupGameStarshipInfo>(KXGEPopupManager::get().currentPopup()));
        // Without this, the first ship's sheet could satisfy the check for the second.
        KXGEPopupManager::get().disposeAll();
    }
}

TEST_F(BattleScreensTest, CrewIsAskedAboardOnlyWhereItIsShown) {
    open("starship_compartments");
    clientData().unmarkTutorial(TutorialKeys::TUTORIAL_SHIP_COMPARTMENTS);
    // Opens a tab, then swipes away and back: from x 120 to 520, and from 520 to 120. Each swipe
    // gets two seconds to settle.
    const auto comeBackTo = [this](Point tab) {
        tap(tab);
        for (const double way : {1, -1}) {
            swipe({320 - way * 200, 300}, {320 + way * 200, 300});
            run(2);
        }
    };
    const Point characters{223, 311}, weapons{408, 311};
    // The weapons come first: if they used up the lesson, it would be missing for the characters.
    comeBackTo(weapons);
    EXPECT_THAT(lessons, IsEmpty()) << "nothing bright could be touched";
    comeBackTo(characters);
    EXPECT_THAT(lessons, ElementsAre(TutorialKeys::TUTORIAL_SHIP_COMPARTMENTS));
}

TEST_F(BattleScreensTest, EachSwapOfTheFirstTalkHasItsLesson) {
    open(ScreensIds::GAME_DIPLOMACY, "", {{"unit", "dovan-1"}});
    const std::pair<Cell, Cell> SWAPS[] = {
        {{4, 3}, {5, 3}}, {{5, 5}, {4, 5}}, {{5, 1}, {5, 2}}, {{0, 0}, {1, 0}}, {{4, 0}, {3, 0}}};
    for (const auto& [first, second] : SWAPS) {
        for (int text = 0; text < 8; ++text) { // a tap ends all but the last
            // A point on the stage, not the cell (5, 5) that occurs among the swaps.
            tap({5, 5});
            run(1);
        }
        // The middles are measured only now, after the talk and after the previous swap has had
        // ten seconds to settle.
        swipe(middleOf(first), middleOf(second));
        run(10);
    }
    using Keys = TutorialKeys;
    EXPECT_THAT(lessons, ElementsAre(Keys::TUTORIAL_GAME_DIPLOMACY_03_01, Keys::TUTORIAL_GAME_DIPLOMACY_03_02,
                                     Keys::TUTORIAL_GAME_DIPLOMACY_03_03, Keys::TUTORIAL_GAME_DIPLOMACY_03_04,
                                     Keys::TUTORIAL_GAME_DIPLOMACY_03_05));
}

/*
 * Checks in which order the player gets to see what the rules of a battle do. SeenBattle starts a
 * battle between computers, then puts a controller with a recording View in the place of the first
 * one. Tests send the board's events themselves, launch powers straight through the model or skip
 * a turn, and let time pass with step(). They then compare what the View has recorded with the
 * state of the model, which is often already further on than the screen.
 */
#include "game/catalogue/TutorialKeys.h"
#include "kxengine/KXEventTypes.h"
#include "tests/Folders.h"
#include "tests/game/GameTest.h"
#include "tests/game/battle/ComputersBattle.h"

#include <gmock/gmock.h>

namespace {

/// What the player sees of a battle.
template <class Kind>
struct View : BattleOfComputers<Kind>::View {
    // One word for each call in the order of arrival: "health", "life tokens" or "move".
    std::vector<std::string> seen;
    KXGEHeroVOPtr explained;  // with the gem that was picked
    int damageShown = 0;      // of powers
    // A copy made at the last updateUI(). It may lag behind the model, and a test uses that to
    // tell what was on screen at a given moment.
    int rivalsHealth = 0;     // on its cards
    std::vector<int> shields; // that a ship's bar has shown
    std::vector<int> energy;  // yellow, of both sides, when a power begins

    void updateUI() override {
        seen.push_back("health");
        rivalsHealth = this->rules().currentHPByTeam(false);
    }
    void enableInteraction() override { seen.push_back("move"); }
    bool showAnimSpecialGems(const ClassRecord& token, int, Callback<> onComplete) override {
        // Life tokens are the one kind that this view claims to show. The callback is called for
        // other kinds too, since the battle waits for it.
        const bool isShown = token == ClassRecord::of<KXGELifeModifier>();
        if (isShown) seen.push_back("life tokens");
        onComplete();
        return isShown;
    }
    void showPopupGemSelected(const KXGEGemPtr&, const KXGEHeroVOPtr& hero) override { explained = hero; }
    void showDamageEffect(const KXGEHeroVOPtr&, int points, Callback<> onComplete) override {
        // Harm arrives as a negative number, so subtracting it makes the sum positive. Several
        // steps of a power add up.
        damageShown -= points;
        onComplete();
    }
    void updateEnergyAfterApplyPower(const std::string&, const std::string&, bool) override {
        const auto& rules = this->rules();
        // What the running power has changed is taken off again, which leaves the energy from
        // before its effects. If a theft of 5 has brought a rival from 40 to 35, his variation of
        // -5 gives 40 again. The player's number is always put in first.
        for (const int player : {KXPlayer::USER, KXPlayer::RIVAL})
            energy.push_back(rules.game()->getEnergyByTurn(player)["yellow"] -
                             rules.currentEffectListResponse()->energyVariation(player)["yellow"]);
    }
    void updateHeroShieldBar(const KXGEHeroVOPtr&, int shield) override { shields.push_back(shield); }
};

// A battle whose view is recorded. The function that makes a unit is called once for each side, so
// the two share no health or behaviours.
template <class Kind>
struct SeenBattle {
    struct Controller : Kind {
    protected:
        KXGEScreenViewPtr createView() override { return make<View<Kind>>(); }
    };

    // Declared before the controller and therefore destroyed after it, as the controller's view
    // stands on this battle's root.
    BattleOfComputers<Kind> battle{folders::source()};
    std::shared_ptr<Controller> controller = make<Controller>();

    /// Of one unit against another, which a friend may help.
    explicit SeenBattle(KXGEHeroVOPtr (*makeUnit)(), KXGEHeroVOPtr (*makeFriend)() = nullptr) {
        std::vector<KXGEHeroVOPtr> team = {makeUnit()};
        if (makeFriend) team.push_back(makeFriend());
        battle.start(team, {makeUnit()}); // prepares what a battle needs
        // The first controller has to go before the second one takes over the same root.
        battle.controller->dispose();
        controller->preinitialize([this] { controller->initialize(battle.root, {}, {}); }, {});
        battle.step(3);
    }
    ~SeenBattle() { controller->dispose(); }

    View<Kind>& view() const { return static_cast<View<Kind>&>(*controller->baseView()); }
    // Sends an event from the board as if play had caused it, so a test need not arrange gems for
    // it. It goes to the engine of the present view.
    void tell(const char* event, Value data = {}) const {
        view().kxEngine()->dispatchEvent(event, true, std::move(data));
    }
    // Applies a power in the name of the player's first hero. The power is newly made and need not
    // be among the hero's own.
    void launch(const char* power, int level) const {
        const auto& rules = controller->model();
        rules->applyPowerEffect(rules->game()->userHeroes[0]->id,
                                make<KXGEPowerVO>(templates().getPowerTeamplateByID(power), level),
                                KXPlayer::USER, view().kxEngine());
    }
    // Gives up the running turn without a move, with the board disabled first. What is due at the
    // start of a turn, such as poison and counters, then takes place.
    void beginTurn() const {
        view().kxEngine()->setEnabled(false);
        view().kxEngine()->skipTurn();
    }
    KXGEHeroVO& rival() const { return *controller->model()->game()->rivalHeroes[0]; }
};

}

TEST(GameControllerTest, AGemThatChargesAShipsPowerIsExplainedWithTheShip) {
    const SeenBattle<StarshipGameController> battle([] { return ComputersBattle::ship("solvanteer-1"); });
    const auto& board = *battle.view().kxEngine();
    for (const KXGemPtr& gem : board.gems()) {
        // Cleared for each gem, or the answer for the gem before would pass for this one's.
        battle.view().explained = nullptr;
        battle.tell(KXEventTypes::GEM_SELECTED, gem);
        EXPECT_EQ(battle.view().explained, battle.controller->model()->getShip(KXPlayer::USER))
            << gem->type();
    }
}

TEST(GameControllerTest, AnExtraMoveShowsWhatLifeTokensHaveDoneFirst) {
    SeenBattle<CharacterGameController> battle([] { return ComputersBattle::hero("dovan-1"); });
    // Opening the battle has already left words in the list.
    battle.view().seen.clear();
    battle.tell(KXEventTypes::GEM_SPECIAL_PRODUCED, KXGEGem::META_TYPE_SPECIAL);
    // The special gem earns the player another move. Health is brought up to date on both sides of
    // the tokens' animation, and the move is allowed last.
    battle.tell(KXEventTypes::TURN_FINISHED);
    EXPECT_THAT(battle.view().seen, testing::ElementsAre("health", "life tokens", "health", "move"));
    // No special gem has been reported since, so this time the turn passes to the rival.
    battle.tell(KXEventTypes::TURN_FINISHED);
    battle.battle.step(1);
    EXPECT_EQ(battle.view().kxEngine()->turn(), KXPlayer::RIVAL) << "there is one for each special gem";
}

TEST(GameControllerTest, ThePointsThatAPowerTakesAreSeen) {
    const SeenBattle<CharacterGameController> battle([] { return ComputersBattle::hero("dovan-1"); });
    battle.launch("power-red-character", 3); // takes them in three steps
    EXPECT_GT(battle.view().damageShown, 0);
    // The view has summed up the steps, and the sum must match the health that is really gone; a
    // step that is not shown would make it smaller.
    EXPECT_EQ(battle.rival().currentHP(), battle.rival().maxHP() - battle.view().damageShown);
}

TEST(GameControllerTest, APowersPriceIsSeenBeforeWhatItSteals) {
    const SeenBattle<CharacterGameController> battle([] { return ComputersBattle::hero("brannor-1"); });
    const auto& game = *battle.controller->model()->game();
    // Both sides need energy: the player so that there is something to see, the rival so that
    // there is something to steal.
    for (const bool isUser : {true, false})
        battle.controller->model()->game()->addEnergy(isUser, "yellow", 40);
    battle.launch("power-yellow-character", 2);
    // The power takes 5 from the rival, who ends with 35. The view must have been told of the
    // state before that: the player's final energy less the 5 gained, and the rival's full 40. Two
    // entries also mean that it was told once.
    EXPECT_THAT(battle.view().energy, testing::ElementsAre(game.userEnergy["yellow"] - 5, 40));
    EXPECT_EQ(game.rivalEnergy["yellow"], 35);
}

TEST(GameControllerTest, WhatLifeTokensDoIsSeenBeforeTheRivalsPowersBegin) {
    const SeenBattle<CharacterGameController> battle([] { return ComputersBattle::hero("dovan-1"); });
    KXGEHeroVO& rival = battle.rival();
    // With a power and plenty of red energy the rival has something to launch as soon as its turn
    // begins.
    rival.powers = {make<KXGEPowerVO>(templates().getPowerTeamplateByID("power-red-character"), 1)};
    rival.behaviorsCollection.addBehavior(make<KXGEHeroBehavior>(KXGEHeroBehavior::POISONED, 1, -1));
    battle.controller->model()->game()->addEnergy(false, "red", 100);
    const auto token = make<KXGELifeModifier>();
    token->value = -3;
    battle.view().kxEngine()->gemAt({0, 0})->setModifier(token);
    battle.tell(KXEventTypes::TURN_FINISHED);
    // The token takes 3 and the poison 1. The cards stop at 3 below full because they were last
    // brought up to date between the two, while the model is already 4 below.
    EXPECT_EQ(battle.view().rivalsHealth, rival.maxHP() - 3) << "the poison tells itself what it does";
    EXPECT_EQ(rival.currentHP(), rival.maxHP() - 4);
}

TEST(GameControllerTest, WhoCannotActAnyMoreMakesNoMove) {
    SeenBattle<CharacterGameController> battle([] { return ComputersBattle::hero("brannor-1"); },
                                               [] { return ComputersBattle::hero("tessik-1"); });
    const auto& team = battle.controller->model()->game()->userHeroes;
    // Expects no move within the first 1.7 of the turn, and one after 20 more, when the rival has
    // played and the player's turn has come round again.
    const auto expectLostTurn = [&](const char* reason) {
        battle.view().seen.clear();
        battle.battle.step(1.7);
        EXPECT_THAT(battle.view().seen, testing::Not(testing::Contains("move"))) << reason;
        battle.battle.step(20);
        EXPECT_THAT(battle.view().seen, testing::Contains("move")) << reason;
    };
    // Nobody is left to act: the first hero is paralysed for this turn, and the second has 3
    // points and loses 4 to poison.
    team[0]->turnsParalized = 1;
    team[1]->setCurrentHP(3);
    team[1]->behaviorsCollection.addBehavior(make<KXGEHeroBehavior>(KXGEHeroBehavior::POISONED, 1, -4));
    battle.beginTurn();
    expectLostTurn("the last able one has fallen to poison");
    // The paralysis is over by now and the second hero has fallen, so the first is the last able
    // one until the launch costs him his turn.
    battle.launch("power-yellow-character", 3); // its hero sits down for a turn
    expectLostTurn("the last able one has launched it");
}

TEST(GameControllerTest, AShipsBarFollowsEachStepOfAPower) {
    const SeenBattle<StarshipGameController> battle([] { return ComputersBattle::ship("solvanteer-1"); });
    const auto& rival = static_cast<ShipVO&>(battle.rival());
    battle.launch("power-red-solvanteer", 2); // takes 20, then 1 for each shot gem
    // Makes sure that the board had shot gems to count. Without them the second step would take
    // nothing and the two values below would be the same.
    ASSERT_LT(rival.currentShield(), rival.maxShield() - 20);
    // Two entries, one for each step: the shield after the first 20, then what is left after the
    // gems have been counted.
    EXPECT_THAT(battle.view().shields, testing::ElementsAre(rival.maxShield() - 20, rival.currentShield()));
}

TEST(GameControllerTest, ACounterThatRunsOutDoesWhatItsPowerPromised) {
    const SeenBattle<CharacterGameController> battle([] { return ComputersBattle::hero("dovan-1"); });
    battle.launch("power-purple-character", 1);
    // The power has left counters on gems. With 1 left on each, the next turn is the one in which
    // they run out, and the poison must come then and not at the launch.
    for (const KXGemPtr& gem : battle.view().kxEngine()->gems())
        if (const auto counter = static_cast<KXGEGem&>(*gem).modifier()) counter->value = 1;
    const auto isPoisoned = [&] {
        return battle.rival().behaviorsCollection.hasActiveBehavior(KXGEHeroBehavior::POISONED);
    };
    EXPECT_FALSE(isPoisoned());
    battle.beginTurn();
    EXPECT_TRUE(isPoisoned());
}

/// The player's match of a colour has hurt nobody, so the attack token's value is left over.
TEST(GameControllerTest, WhatTheRivalsPowersDoIsPartOfItsOwnTurn) {
    SeenBattle<StarshipGameController> battle([] { return ComputersBattle::ship("solvanteer-1"); });
    const auto& rules = battle.controller->model();
    const auto rival = std::static_pointer_cast<ShipVO>(rules->game()->rivalHeroes[0]);
    KXGEEngine& board = *battle.view().kxEngine();
    // A power made for this test with two effects, a counter attack for 2 turns and the
    // destruction of one gem, so that both can be followed through the rival's turn.
    const auto level = make<KXGEPowerEffectsLevelTemplate>();
    level->cost = 10;
    level->effectsParams.set("counter_attack", json("{'numTurns': 2, 'percentAttack': 50}"));
    level->effectsParams.set("gems-destruction", json("{'gemType': 'disparo_debil', 'numTargets': 1}"));
    const auto power = make<KXGEPowerTemplate>();
    power->type = "blue";
    power->powerEffectsByLevel[1] = level;
    rival->powers = {make<KXGEPowerVO>(power, 1)};
    // Exactly the cost of one launch.
    rules->game()->addEnergy(false, "blue", 10);
    rival->behaviorsCollection.addBehavior(make<KXGEHeroBehavior>(KXGEHeroBehavior::POISONED, 1, -1));
    const auto token = make<KXGEAttackModifier>();
    token->value = -8;
    board.gemAt({0, 0})->setModifier(token);
    std::vector<int> hits;
    // Collects the damage of each resolved match. The listener refers to the local list, so it
    // must not be called after the test has returned.
    rules->addEventListener(KXGEEventType::MATCH_RESOLVED, rules.get(),
                            [&](Event& event) { hits.push_back(event.data.object<AttackVO>()->damage); });

    const KXMatches matches = {make<KXMatch>("yellow")};
    battle.tell(KXEventTypes::GEMS_MATCHED, make<KXPlay>(matches));
    // The player's own match may have been noted as well, and what follows is about the rival
    // alone.
    hits.clear();
    board.setEnabled(false);
    board.endOfTurn();
    EXPECT_TRUE(hits.empty()) << "The poison is seen first";
    battle.battle.step(1);
    ASSERT_FALSE(hits.empty());
    // The plain damage of one shot. The token's 8 belonged to the player's turn and must not be
    // added to it.
    EXPECT_EQ(hits[0], rival->totalDamageForType("disparo_debil"));
    battle.battle.step(20); // it has moved
    // Still the full 2 turns after the rival's move: the turn in which the power was launched does
    // not use one up.
    EXPECT_EQ(rival->behaviorsCollection.getBehaviorByType(KXGEHeroBehavior::COUNTER_ATTACK)->turns, 2);
}

TEST(GameControllerTest, TheCardsTellWhoAttacksInTheMoveThatBegins) {
    SeenBattle<CharacterGameController> battle([] { return ComputersBattle::hero("dovan-1"); },
                                               [] { return ComputersBattle::hero("tessik-1"); });
    CharacterGameModel& rules = *battle.controller->model();
    const auto& team = rules.game()->userHeroes;
    // Counts the gem colours listed for the team and checks that each stands with the hero who
    // would really attack for it. The number is that of the heroes who have a colour at all.
    const auto expectAttackers = [&](std::size_t number) {
        std::size_t shown = 0;
        for (const auto& hero : team)
            for (const std::string& gem : rules.damageGems[hero->id]) {
                EXPECT_EQ(hero, rules.heroAttackingForGemTypeAndGroup(gem, team)) << gem;
                ++shown;
            }
        EXPECT_EQ(shown, 6) << "each colour has somebody";
        EXPECT_EQ(rules.damageGems.size(), number);
    };
    // A paralysed hero hits nobody, so his colours go to the other one.
    team[0]->turnsParalized = 1;
    battle.controller->updateModel();
    expectAttackers(1);
    battle.tell(KXEventTypes::GEM_SPECIAL_PRODUCED, KXGEGem::META_TYPE_SPECIAL);
    // The paralysis ends with the first move, and the extra move already belongs to both heroes.
    // The list has to be made anew although the turn has not changed sides.
    battle.tell(KXEventTypes::TURN_FINISHED);
    expectAttackers(2);

    team[0]->setCurrentHP(3);
    // He has 3 points and loses 4, so he falls at the start of the turn and the list must leave
    // him out.
    team[0]->behaviorsCollection.addBehavior(make<KXGEHeroBehavior>(KXGEHeroBehavior::POISONED, 1, -4));
    battle.beginTurn();
    battle.battle.step(2);
    expectAttackers(1);
}

namespace {

// Lists the lessons marked as finished, without passing them on to the manager's own method.
struct Guide : TutorialManager {
    std::vector<std::string> read;
    bool isEndedSynchronousTutorial() const override { return true; }
    void markTutorialAsFinished(const std::string& key) override { read.push_back(key); }
};

}

TEST(GameControllerTest, ALessonWaitsForTheMoveAfterPassivePowers) {
    const SeenBattle<CharacterGameController> battle([] { return ComputersBattle::hero("dovan-1"); });
    const auto guide = make<Guide>();
    KXGEModelContainer::instance().setModel(TutorialManager::KEY, guide);
    // The launch alone must not start the lesson on the token; it waits until the next turn lets
    // the player move.
    battle.launch("power-white-character", 1); // leaves a token
    EXPECT_FALSE(guide->isRunning()) << "others may follow";
    battle.beginTurn();
    EXPECT_TRUE(guide->isRunning());
}

TEST(GameControllerTest, ATokenIsExplainedOnceThePlayerCanMoveUntilTheNextSwap) {
    const SeenBattle<CharacterGameController> battle([] { return ComputersBattle::hero("dovan-1"); });
    const auto guide = make<Guide>();
    KXGEModelContainer::instance().setModel(TutorialManager::KEY, guide);
    KXGEEngine& board = *battle.view().kxEngine();
    board.gemAt({3, 3})->setModifier(make<KXGEAttackModifier>());

    const KXGEHeroVOPtr hero = battle.controller->model()->game()->userHeroes[0];
    // A paralysed hero with no friend loses the turn. A lesson now would ask for a move that is
    // not possible.
    hero->turnsParalized = 1;
    battle.beginTurn();
    EXPECT_FALSE(guide->isRunning()) << "in a lost turn";
    hero->turnsParalized = 0;
    battle.beginTurn();
    EXPECT_TRUE(guide->isRunning());
    EXPECT_THAT(guide->read, testing::IsEmpty());
    // The swap shows that the player has gone on, and that is when the lesson counts as read;
    // until then the list stays empty.
    battle.tell(KXEventTypes::GEMS_INTERCHANGED);
    EXPECT_THAT(guide->read, testing::ElementsAre(TutorialKeys::TUTORIAL_ATTACK_GEM));
}

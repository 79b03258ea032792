/*
 * Checks the rules of a starship battle on its model: shields, shots, answers to attacks, life
 * tokens and the values that the computer gives to gems. The fixture starts a real battle and
 * keeps the model with its two ships. Tests resolve made-up matches through match(), which acts
 * for the user's ship, and then read hull and shield or the grouped attacks of the turn. Those
 * attacks add up over the calls of one test.
 */
#include "tests/Folders.h"
#include "tests/game/battle/ComputersBattle.h"

#include <gmock/gmock.h>

using testing::ElementsAre;
using Behavior = KXGEHeroBehavior;

namespace {

struct StarshipGameModelTest : testing::Test {
    using Battle = BattleOfComputers<StarshipGameController>;
    Battle battle{folders::source()};
    std::shared_ptr<StarshipGameModel> model;
    ShipVOPtr own, rival;

    StarshipGameModelTest() {
        const auto enemy = Battle::ship("talonwing-1");
        // Sets the rival's id apart from the ids of the user's side.
        enemy->id += "-rival";
        const auto ship = std::static_pointer_cast<ShipVO>(Battle::ship("solvanteer-1"));
        // Emptied before the start, so that a full shield afterwards proves that the start has
        // filled it.
        ship->setCurrentShield(0); // what the battle before has left
        battle.start({ship}, {enemy});
        model = battle.controller->model();
        // The ships are taken from the model, so the tests watch the ones that it changes.
        own = model->getShip(KXPlayer::USER);
        rival = model->getShip(KXPlayer::RIVAL);
    }
    /// Gives the damage, or what the shield gets.
    int match(const std::string& gem, int size = 3) {
        const auto gems = make<KXMatch>(gem);
        for (int x = 0; x < size; ++x)
            gems->addPosition({x, 0});
        // The gems lie in a row from {0, 0}; the match itself says their kind, whatever the board
        // holds there.
        model->resolveMatches(KXPlay({gems}), battle.board().gems());
        // Damage per gem times gems times the factor for the match, cut to a whole number on
        // return.
        return own->totalDamageForType(gem) * size * model->damageFactorForMatch(*gems);
    }
    /// Kind, hull and shield of what is to be seen.
    std::string attacks() const {
        return join(mapped(model->getGroupedAttacksInTurn(),
                           [](const AttackVOPtr& attack) {
                               return format("%d: %d %d", attack->metaType, attack->hpVariation,
                                             attack->shieldVariation);
                           }),
                    ", ");
    }
};

}

TEST_F(StarshipGameModelTest, EachBattleBeginsWithAWholeShield) {
    EXPECT_GT(own->currentShield(), 0);
    EXPECT_EQ(own->currentShield(), own->maxShield());
}

TEST_F(StarshipGameModelTest, ShotsMeetTheShieldFirstAndGemsOfOneKindAreSeenTogether) {
    rival->setCurrentShield(1000);
    // The shield is read back instead of counting on the 1000 just set.
    const int shield = rival->currentShield(), weak = match("disparo_debil");
    ASSERT_GT(weak, 0);
    EXPECT_EQ(rival->currentShield(), shield - weak);
    // Two points less than the shot, so the shield is used up and exactly 2 reach the hull.
    rival->setCurrentShield(weak - 2);
    match("disparo_debil");
    EXPECT_EQ(rival->currentShield(), 0);
    EXPECT_EQ(rival->currentHP(), rival->maxHP() - 2);
    match("orange"); // only brings energy
    const int strong = match("disparo_fuerte");
    // The two weak shots share one entry: hull -2, shield -weak - (weak - 2) = 2 - 2 * weak. The
    // strong shot finds no shield and hits the hull in full. Asking twice shows that grouping
    // doesn't change the attacks it groups.
    for (int asked = 1; asked <= 2; ++asked)
        EXPECT_EQ(attacks(), format("1: -2 %d, 2: %d 0", 2 - 2 * weak, -strong));
}

TEST_F(StarshipGameModelTest, ShieldGemsShowTheirWholeGainAndFillNoMoreThanThereIsRoom) {
    // Leaves room for a single point: the shield gains 1, while the attack still reports the whole
    // gain.
    own->setCurrentShield(own->maxShield() - 1);
    const int gain = match("escudo", 4);
    EXPECT_EQ(own->currentShield(), own->maxShield());
    EXPECT_EQ(attacks(), format("3: 0 %d", gain));
}

/// Life tokens and powers alike.
TEST_F(StarshipGameModelTest, ASwiftAnswerHurtsAndNoShieldGoesBelowNothing) {
    // With 50, half of the damage goes back to the attacker, rounded down.
    rival->behaviorsCollection.addBehavior(make<Behavior>(Behavior::COUNTER_ATTACK, 1, 50));
    // Without a shield, the whole answer shows on the hull.
    own->setCurrentShield(0);
    const int damage = match("disparo_debil");
    EXPECT_EQ(own->currentHP(), own->maxHP() - damage / 2);

    // The user's token takes 15 from the rival at the end of the turn: 10 from the shield, which
    // stops at 0, and 5 from the hull.
    const auto token = make<KXGELifeModifier>();
    token->playerType = KXPlayer::USER;
    token->value = -15;
    battle.board().changeGemModifierAtPos({0, 0}, token);
    // The shot above may have hurt the hull, so the count starts again from full health.
    rival->resetHP();
    rival->setCurrentShield(10);
    model->evaluateEndTurn(battle.board().gems());
    EXPECT_EQ(rival->currentShield(), 0);
    EXPECT_EQ(rival->currentHP(), rival->maxHP() - 5);
}

TEST_F(StarshipGameModelTest, TheComputerValuesGemsAsTheDataSay) {
    globalModel().gameModes = Value::newTable(
        {{"starship",
          Value::newTable(
              {{"moveFactors", Value::newTable({{"defaultValues",
                                                 Value::newTable({{"escudo", 3}, {"gems_power", 5}})}})}})}});
    // Given before adjustEngineAI(), which has to know the gem type of this power to value it with
    // the 5 of "gems_power".
    rival->powers = {make<KXGEPowerVO>(templates().getPowerTeamplateByID("power-blue-common"), 1)};
    model->adjustEngineAI();
    const auto& computer = KXGlobalModel::instance().engineAI();
    // Factors by the size of a match. A size that isn't listed, such as the 6 below, makes the
    // whole match worth 0.
    computer->criticFactor = {{"3", 1}, {"4", 2}};
    const auto valueOf = [&](const std::string& gem, int size, int metaType = KXMatch::TYPE_NORMAL) {
        const auto gems = make<KXMatch>(gem);
        gems->metaType = metaType;
        for (int x = 0; x < size; ++x)
            gems->addPosition({x, 0});
        KXMove move{.matches = {gems}};
        computer->setValueForMove(move);
        return move.value;
    };
    // Value times gems times factor: 5 * 3 * 1 = 15 for the power's gem, 3 * 4 * 2 = 24 for shield
    // gems. A kind without a value counts 1 per gem, so 1 * 3 * 1 = 3.
    EXPECT_EQ(valueOf(rival->powers[0]->type(), 3), 15);
    EXPECT_EQ(valueOf("escudo", 4), 24);
    EXPECT_EQ(valueOf("disparo_debil", 3), 3);
    EXPECT_EQ(valueOf("escudo", 6), 0);
    // A special match beats whatever else is on the board, even with two gems.
    EXPECT_EQ(valueOf("special", 2, KXMatch::TYPE_SPECIAL), std::numeric_limits<int>::max());
}

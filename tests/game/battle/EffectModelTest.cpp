/*
 * Checks what the effect model answers to requests: which gems, heroes and energies an effect
 * would touch, and what has to be chosen first. A request is built from a key and parameters, and
 * outcome and choice turn the answers into short strings for comparison. The tables rely on
 * applying an effect only describing its result, so that each case starts from the same health,
 * energy and board.
 */
#include "game/battle/effects/EffectModel.h"

#include "game/battle/board/CounterModifier.h"
#include "tests/engine/match/EffectTest.h"

namespace {

/// Health: Dovan 110, Tessik 120 against Grathok 115, Pellam 120, Brannor 150. The board:
///     r b o p
///     b o r p
///     r b y w
struct EffectModelTest : EffectTest {
    EffectModelTest() {
        effects = make<EffectModel>();
        game->userEnergy = {{"red", 12}, {"blue", 4}};
        game->rivalEnergy = {{"red", 3}, {"blue", 2}};
    }
    // Puts a token of the given class on the gem in that cell. player is the side it belongs to,
    // and for counters value is the number they stand at.
    template <class Token>
    void put(Cell cell, int player, double value = 1) {
        const auto token = make<Token>();
        token->playerType = player;
        token->value = value;
        board->gemAt(cell)->setModifier(token);
    }
};

}

TEST_F(EffectModelTest, EachEffectTellsWhatWouldHappen) {
    // The main target gets value, the others valueOthers. For effect-change-live and
    // effect-change-shield the sign chooses the side: positive values go to the own heroes,
    // negative ones to the rival's. Unless isPercent is false, health changes are percentages: 20
    // gives Tessik 24 of 120 and Dovan 22 of 110, and -11 gives Tessik -13.
    const struct {
        // Stolen energy is limited by what the giver has: asking for 3 of each colour takes 3 red
        // but only 2 blue, and -9 blue hands over just the 4 owned. Without stealing the full -9
        // is reported. The source 'panel' counts gems on the board: 3 red at -10 make -30, and
        // 'any' would make 12 * -10 = -120 if max_damage didn't stop it at 50.
        const char *key, *params, *outcome;
    } CASES[] = {
        {"effect-change-live", "'value': -50, 'valueOthers': -20, 'isPercent': 'false', 'numTarget': 3",
         "Pellam hp -50; Grathok hp -20; Brannor hp -20"},
        {"effect-change-live", "'value': 20, 'numTarget': 2", "Tessik hp 24; Dovan hp 22"},
        {"effect-change-live", "'value': 20", ""},
        {"effect-auto-change-live", "'value': -11, 'numTarget': 1", "Tessik hp -13"},
        {"effect-auto-change-live", "'value': 9, 'valueOthers': 4, 'isPercent': 'false', 'numTarget': 2",
         "Tessik hp 9; Dovan hp 4"},
        {"effect-change-shield", "'value': -10, 'numTarget': 1, 'randomTarget': 'false'",
         "Pellam shield -12"},
        {"effect-change-shield", "'value': 7, 'isPercent': 'false', 'numTarget': 1", "Tessik shield 7"},
        {"paralyzing", "'numTargets': 3, 'numRounds': 2, 'numRoundsOthers': 1",
         "Pellam paralysed 2; Grathok paralysed 1; Brannor paralysed 1"},
        {"auto-paralyzing", "'numTargets': 3, 'numRounds': 2, 'numRoundsOthers': 1",
         "Tessik paralysed 1; Dovan paralysed 1; Tessik paralysed 2"},
        {"auto-paralyzing", "'numRounds': 2", "Tessik paralysed 2"},
        {"poison", "'numTarget': 1, 'numTurns': 3, 'value': -4", "Pellam posioned 3 -4"},

        {"energy-modifier", "'types': 'red, blue', 'num': 3",
         "own red 3; rival red -3; own blue 2; rival blue -2"},
        {"energy-modifier", "'types': 'blue', 'num': -9", "rival blue 4; own blue -4"},
        {"energy-modifier", "'types': 'blue', 'num': -9, 'steal_energy': 'false'", "own blue -9"},
        {"energy-modifier", "'num': 3", ""},
        {"life-modifier-by-energy", "'source': 'panel', 'types': 'red', 'value': -10", "Pellam hp -30"},
        {"life-modifier-by-energy", "'source': 'panel', 'types': 'any', 'value': -10, 'max_damage': 50",
         "Pellam hp -50"},
        {"life-modifier-by-energy", "'source': 'user', 'types': 'any', 'value': -1", "Pellam hp -6"},
        {"life-modifier-by-energy", "'source': 'rival', 'types': 'red', 'value': -1", "Pellam hp -3"},
        {"life-modifier-by-energy", "'types': 'green', 'value': -1", ""},

        {"destroy-row-or-column", "'type': 'sideways'", ""},
        {"tokens", "'targetType': 'white', 'numTokens': 1, 'protection': 3", "3,2 0 DEFENSE"},
    };
    for (const auto& [key, params, expected] : CASES) {
        auto effect = request(key, params);
        // The price comes off before the user's energy is counted: 12 red and 4 blue less 10 leave
        // 6, which is why the source 'user' at -1 gives -6.
        effect.power = power("{}"); // costs 10 red
        EXPECT_EQ(outcome(effect), expected) << key << " " << params;
    }
}

TEST_F(EffectModelTest, OnlyWhatCanBeChosenIsAskedFor) {
    // For paralyzing, 'false' asks for a choice even with blanks around it, while 'False' does
    // not. Shield changes ask for nothing even with 'false', and auto-paralyzing with a single
    // target has nobody left to choose.
    const struct {
        const char *key, *params, *choice;
    } CASES[] = {
        {"effect-change-live", "'value': -5, 'numTarget': 2, 'randomTarget': 'false'", "2 rivals"},
        {"effect-auto-change-live", "'value': -5, 'numTarget': 1, 'randomTarget': 'false'", "1 friends"},
        {"effect-change-shield", "'value': -5, 'numTarget': 1, 'randomTarget': 'false'", ""},
        {"paralyzing", "'numTargets': 1, 'randomTarget': ' false '", "1 rivals"},
        {"paralyzing", "'numTargets': 1, 'randomTarget': 'False'", ""},
        {"auto-paralyzing", "'numTargets': 1, 'randomTarget': 'false'", ""},
        {"poison", "'numTarget': 2, 'randomTarget': 'false'", "2 rivals"},
        {"destroy-row-or-column", "'type': 'row', 'ramdomTargets': 'false'", "1 gems"},
        {"clean-special-gems", "", ""},
    };
    for (const auto& [key, params, expected] : CASES)
        EXPECT_EQ(choice(request(key, params)), expected) << key << " " << params;
}

TEST_F(EffectModelTest, WhoParalysesTheOwnSideIsNeverSpared) {
    game->userHeroes.push_back(hero("ilsena-1"));
    // Tessik gets numRounds whoever is chosen, which uses up one of the two targets, so only one
    // friend is asked for. Choosing Tessik as well gives two entries for the same hero.
    auto effect = request("auto-paralyzing",
                          "'numTargets': 2, 'numRounds': 2, 'numRoundsOthers': 1, 'randomTarget': 'false'");
    EXPECT_EQ(choice(effect), "1 friends");
    effect.requiredParams.heroes = {game->userHeroes[0]};
    EXPECT_EQ(outcome(effect), "Dovan paralysed 1; Tessik paralysed 2");
    effect.requiredParams.heroes = {game->userHeroes[1]};
    EXPECT_EQ(outcome(effect), "Tessik paralysed 1; Tessik paralysed 2");
}

TEST_F(EffectModelTest, ALineGoesWithItsTarget) {
    auto effect = request("destroy-row-or-column", "'type': 'row', 'generatePA': 1");
    // The chosen cell is the one marked x! in the outcome. Row 2 runs over x from 0 to 3, column 1
    // over y from 0 to 2.
    effect.requiredParams.cells = {{1, 2}};
    EXPECT_EQ(outcome(effect), "0,2 0 x; 1,2 0 x!; 2,2 0 x; 3,2 0 x");
    EXPECT_TRUE(effects->applyEffect(effect)->generatePA);
    // Only the parameters are replaced; the chosen cell stays. Without generatePA a line reports
    // false, while gems-destruction without it reports true.
    effect.params = json("{'type': 'column'}");
    EXPECT_EQ(outcome(effect), "1,0 0 x; 1,1 0 x; 1,2 0 x!");
    EXPECT_FALSE(effects->applyEffect(effect)->generatePA);
    EXPECT_TRUE(
        effects->applyEffect(request("gems-destruction", "'gemType': 'white', 'numTargets': 1"))->generatePA);
}

TEST_F(EffectModelTest, TokensAreTakenFromTheOtherSideAndCountersRunLonger) {
    put<KXGEAttackModifier>({0, 0}, KXPlayer::RIVAL);
    put<KXGELifeModifier>({1, 0}, KXPlayer::RIVAL);
    put<CounterModifier>({2, 0}, KXPlayer::RIVAL, 1);
    put<CounterModifier>({3, 0}, KXPlayer::USER, 4);
    // The user's own counter at 3,0 stays, as only tokens of the other side are taken.
    EXPECT_EQ(outcome(request("clean-special-gems", "")), "0,0 0 ; 1,0 0 ; 2,0 0 ");
    EXPECT_EQ(outcome(request("clean-special-gems", "'remove-counters': 'false', 'remove-attack': 'false'")),
              "1,0 0 ");
    // Counters of both sides are extended: 1 + 2 = 3 and 4 + 2 = 6.
    EXPECT_EQ(outcome(request("increase-counters", "'numRounds': 2")), "2,0 3 ; 3,0 6 ");
}

TEST_F(EffectModelTest, SomeGemsNeverCarryTokens) {
    // Only the gem at 1,1 is left able to carry a token, so five are asked for and one is given.
    board->grid().forEach([&](Cell cell) {
        if (cell != Cell{1, 1}) board->changeGemTypeAtPos(cell, cell.x % 2 ? "escudo" : "disparo_debil");
    });
    EXPECT_EQ(outcome(request("tokens", "'numTokens': 5, 'attack': 3")), "1,1 0 ATTACK");
    EXPECT_EQ(outcome(request("create_counter_gem", "'numTargets': 5, 'numTurns': 3")), "1,1 3 ");
}

TEST_F(EffectModelTest, ChanceLeavesOutGemsThatThePowerHasTakenBefore) {
    put<KXGEAttackModifier>({0, 0}, KXPlayer::RIVAL);
    auto tokens = request("tokens", "'numTokens': 12, 'attack': 1");
    auto cleaning = request("clean-special-gems", "");
    tokens.takenBefore = cleaning.takenBefore = {{0, 0}, {1, 1}};
    // The board has 4 * 3 = 12 gems and two are taken, so 10 of the 12 tokens find a place. The
    // one token that could be cleaned sits on a taken gem, which leaves the cleaning nothing to
    // do.
    EXPECT_EQ(effects->applyEffect(tokens)->gemsAffected.size(), 10u);
    EXPECT_TRUE(effects->applyEffect(cleaning)->gemsAffected.empty());
}

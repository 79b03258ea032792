/*
 * Runs effects through the effect model and compares their results, as short texts, with tables.
 * The first two tests cover what effects do and what they ask the player to choose; the others
 * cover the finishing hit and the targets that a draw has to pass over. The rows of a table share
 * one game and one board, so they also rely on applyEffect() describing a change without making
 * it: yellow gems turned red in one row are yellow again for the next.
 */
#include "tests/engine/match/EffectTest.h"

struct KXGEEffectModelTest : EffectTest {};

TEST_F(KXGEEffectModelTest, EachEffectTellsWhatWouldHappen) {
    game->rivalHeroes[1]->setCurrentHP(30); // of 120
    // A negative life value goes to the rivals and a positive one to the own side; energy follows
    // the same rule. More targets than there are give just those there are, while no number of
    // targets gives none. Numbers and flags may come as text: '8.9' counts as 8, and ' false' with
    // its blank is still false. An area of 1 around 3,2 is cut off at the board's edge, which
    // leaves four cells.
    const struct {
        const char *key, *params, *outcome;
    } CASES[] = {
        {"life-modifier", "'value': -10, 'numTarget': 9", "Grathok hp -12; Pellam hp -12; Brannor hp -15"},
        {"life-modifier", "'value': '8.9', 'isPercent': ' false', 'numTarget': 2", "Dovan hp 8; Tessik hp 8"},
        {"life-modifier", "'value': -10", ""},
        {"paralyzing", "'numTargets': 3, 'numRounds': 2",
         "Grathok paralysed 2; Pellam paralysed 2; Brannor paralysed 2"},
        {"confusion", "'numTarget': 1, 'numTurns': 2", "Pellam confusion 2 0"},
        {"provoke", "'numTarget': 1, 'numTurns': 1", "Pellam provoke 1 0"},
        {"counter_attack", "'numTurns': 2, 'percentAttack': 50", "Tessik counter_attack 2 50"},
        {"energy-modifier", "'types': 'red, blue', 'num': -2", "rival red -2; rival blue -2"},
        {"energy-modifier", "'types': 'red', 'num': 3", "own red 3"},
        {"gems-change", "'targetType': 'yellow,white', 'newType': 'red', 'numTargets': 5",
         "2,2 red0 ; 3,2 red0 "},
        {"create_counter_gem", "'targetType': 'yellow', 'numTargets': 1, 'numTurns': 3", "2,2 3 "},
        {"gems-interchange", "'newType': 'yellow,white'", "2,2 yellow,white0 ; 3,2 yellow,white0 "},
        {"gems-interchange", "'targetType': 'yellow,white'", "2,2 0 ; 3,2 0 "},
        {"gems-destruction", "'gemType': 'white', 'numTargets': 1, 'area': 1",
         "2,1 0 x; 2,2 0 x; 3,1 0 x; 3,2 0 x!"},
        {"gems-destruction", "'gemType': 'white'", ""},
        {"gems-destruction", "'gemType': 'yellow,white', 'numTargets': 2", "2,2 0 x; 3,2 0 x"},
        {"tokens", "'targetType': 'white', 'numTokens': 1, 'attack': 3, 'lifeModifier': -5",
         "3,2 0 LIFE_MODIFIER"},
        {"gems-enable", "'idsGemToEnable': ['a', 'b']", "a0,0 0 on; b0,0 0 on"},
    };
    for (const auto& [key, params, expected] : CASES)
        EXPECT_EQ(outcome(request(key, params)), expected) << key << " " << params;
    // The flag has no place in the text of outcome(), so it is looked at directly.
    EXPECT_TRUE(effects->applyEffect(request("rearrange", ""))->rearrange);
    EXPECT_THROW(effects->applyEffect(request("tickle", "")), Error);
}

TEST_F(KXGEEffectModelTest, OnlyWhatCanBeChosenIsAskedFor) {
    // Leaves two rivals alive, so an effect on two of them has no choice to offer.
    game->rivalHeroes[0]->setCurrentHP(0);
    // A choice is asked for only where there are more candidates than targets. Without the flag
    // for random targets the life modifier draws them itself. The number asked for is capped by
    // what the board holds: nine blue gems become three.
    const struct {
        const char *key, *params, *choice;
    } CASES[] = {
        {"life-modifier", "'value': -10, 'numTarget': 1, 'randomTarget': 'false'", "1 rivals"},
        {"life-modifier", "'value': 10, 'numTarget': 1, 'randomTarget': false", "1 friends"},
        {"life-modifier", "'value': 10, 'numTarget': 2, 'randomTarget': 'false'", ""},  // all friends
        {"life-modifier", "'value': -10, 'numTarget': 2, 'randomTarget': 'false'", ""}, // all that live
        {"life-modifier", "'value': -10, 'numTarget': 1", ""},
        {"kill", "", "1 rivals"},
        {"gems-change", "'targetType': 'any', 'numTargets': 3, 'randomTarget': 'false'", "3 gems"},
        {"gems-change", "'targetType': 'blue', 'numTargets': 9, 'randomTarget': 'false'", "3 gems: blue"},
        {"gems-destruction", "'gemType': 'red', 'ramdomTargets': 'false'", "1 gems: red"},
        {"gems-interchange", "'randomTarget': 'false'", "2 gems"},
        {"tokens", "'numTokens': 2, 'randomTarget': 'false'", ""},
    };
    for (const auto& [key, params, expected] : CASES)
        EXPECT_EQ(choice(request(key, params)), expected) << key << " " << params;
}

TEST_F(KXGEEffectModelTest, WhomAHitLeavesWithLittleHealthFalls) {
    const auto& victim = game->rivalHeroes[1]; // of 120
    // Sets the health anew, so the hits don't depend on each other, and names the victim as the
    // player's choice would.
    const auto hit = [&](int health, const std::string& params) {
        victim->setCurrentHP(health);
        auto effect = request("kill", params);
        effect.requiredParams.heroes = {victim};
        return outcome(effect);
    };
    // The value of 10 is 8.3 percent of 120, and 33 - 8.3 = 24.7 lies below the condition of 25,
    // so the victim loses all 33. With 34 the result is 25.7, and only the 10 are taken.
    EXPECT_EQ(hit(33, "'value': 10, 'percentageCondition': 25"), "Pellam hp -33");
    EXPECT_EQ(hit(34, "'value': 10, 'percentageCondition': 25"), "Pellam hp -10") << "34 - 8.3";
    // Without the condition nobody falls early, even with 2 health left.
    EXPECT_EQ(hit(5, "'value': 3"), "Pellam hp -3");
}

// Both draws ask for more targets than are fit: three rivals with one fallen give two, and two
// tokens find only the yellow gem, as the white one already has a modifier.
TEST_F(KXGEEffectModelTest, DrawsPassOverTheFallenAndGemsWithTokens) {
    game->rivalHeroes[1]->setCurrentHP(0);
    board->gemAt({3, 2})->setModifier(make<KXGEAttackModifier>());
    EXPECT_EQ(outcome(request("confusion", "'numTarget': 3, 'numTurns': 1")),
              "Grathok confusion 1 0; Brannor confusion 1 0");
    EXPECT_EQ(outcome(request("tokens", "'targetType': 'white,yellow', 'numTokens': 2, 'attack': 3")),
              "2,2 0 ATTACK");
}

/*
 * Checks how a move between two cards, such as "U1R3", becomes an animation label, and that the
 * labels have an animation and a laser. A move names the attacker's side and place, then the
 * defender's. The first test pins down labels for chosen team sizes, and the second goes through
 * the team sizes from one to three on both sides.
 */
#include "game/battle/character/CharacterAnimationHelper.h"

#include <gtest/gtest.h>

using Helper = CharacterAnimationHelper;

TEST(CharacterAnimationHelperTest, AttacksLeadFromOneCardToTheOther) {
    const struct {
        int users, rivals;
        const char *move, *label;
    } CASES[] = {{1, 1, "U2R2", "COMMON_up"},
                 {1, 1, "R2U2", "COMMON_down"},
                 {3, 3, "U1R3", "AGROUP_diagonalRightUp2"},
                 {3, 3, "R3U1", "AGROUP_diagonalLeftDown2"},
                 {3, 3, "U3U1", "COMMON_sideLeft2"},
                 {3, 2, "U1R1", "BGROUP_diagonalRightUp1"},
                 {3, 2, "U3R1", "BGROUP_diagonalLeftUp2"},
                 {2, 3, "R3U1", "BGROUP_diagonalLeftDown2"},
                 {1, 2, "U2R1", "BGROUP_diagonalLeftUp1"},
                 {1, 2, "R2U2", "BGROUP_diagonalLeftDown1"}};
    for (const auto& [users, rivals, move, label] : CASES)
        EXPECT_EQ(Helper(users, rivals).getLabelByMove(move), label)
            << users << " against " << rivals << ", " << move;
}

TEST(CharacterAnimationHelperTest, EveryAttackHasItsAnimationAndItsLaser) {
    // A lone hero stands at place 2, as in "U2"; two heroes take 1 and 2, three take 1 to 3.
    const auto placesOf = [](char side, int heroes) {
        std::vector<std::string> places;
        for (int i = 1; i <= heroes; ++i)
            places.push_back(side + std::to_string(heroes == 1 ? 2 : i));
        return places;
    };
    for (int users = 1; users <= 3; ++users)
        for (int rivals = 1; rivals <= 3; ++rivals) {
            const Helper animations(users, rivals);
            std::vector<std::string> all = placesOf('U', users);
            std::ranges::copy(placesOf('R', rivals), std::back_inserter(all));
            // Both lists hold both sides, as moves within a side need labels too. Three against
            // three gives 6 * 5 = 30 moves, and the nine pairings of team sizes together give 120.
            for (const std::string& attacker : all)
                for (const std::string& defender : all) {
                    if (attacker == defender) continue;
                    const std::string label = animations.getLabelByMove(attacker + defender);
                    EXPECT_TRUE(animations.getAnimation(label)) << attacker << defender << ": " << label;
                    EXPECT_TRUE(animations.getAnimation(Helper::LASER_PREFIX + label)) << label;
                }
        }
}

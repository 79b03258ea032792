/*
 * Feeds five white matches to the scripted first talk and checks on which side of zero the score
 * stands after each.
 */
#include "game/tutorial/battles/DiplomacyGameModelTutorial.h"
#include "tests/Folders.h"
#include "tests/game/battle/ComputersBattle.h"

#include <gtest/gtest.h>

TEST(FirstTalkTest, ThePlayerIsBehindAfterTheFirstMatchAndAheadAfterTheOthers) {
    struct Talk : DiplomacyGameModelTutorial {
        using DiplomacyGameModelTutorial::resolveDamageAttack;
    };
    const BattleOfComputers<DiplomacyGameController> newPlayer{folders::source()};
    const auto talk = make<Talk>();
    talk->isScripted = true;
    for (int match = 1; match <= 5; ++match) {
        talk->resolveDamageAttack(KXMatch("white"));
        // Match 1 has its sign turned, so a score below 0 passes there.
        EXPECT_GT(match == 1 ? -talk->score : talk->score, 0) << match;
    }
}

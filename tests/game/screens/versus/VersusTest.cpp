#include "game/screens/versus/VersusController.h"
#include "tests/game/GameTest.h"

struct VersusTest : GameTest {};

TEST_F(VersusTest, BattlesGetHealthyCopiesOfTheRival) {
    const auto member = hero("dovan-1"), rival = KXGEHeroVOPtr(ship("solvanteer-1"));
    static_cast<ShipVO&>(*rival).crew = {member};
    static_cast<ShipVO&>(*rival).setCurrentShield(0);
    for (const auto& unit : {member, rival}) {
        unit->setNumEvolutions(unit->maxEvolutions());
        unit->setCurrentLevel(3);
        unit->setPowers([](const KXGEPowerTemplate&) { return 2; });
        unit->setCurrentHP(1);
        const auto copy = VersusController::healthyCopy(unit);
        EXPECT_EQ(copy->currentLevel(), 3);
        EXPECT_EQ(copy->currentHP(), unit->maxHP());
        EXPECT_EQ(copy->powerIds(), unit->powerIds());
        for (const auto& power : copy->powers)
            EXPECT_EQ(power->level, 2);
        EXPECT_EQ(unit->currentHP(), 1) << "the save game keeps its own";
    }
    const auto copy = std::static_pointer_cast<ShipVO>(VersusController::healthyCopy(rival));
    EXPECT_EQ(copy->currentShield(), copy->maxShield());
    EXPECT_EQ(copy->crew.front()->currentHP(), member->maxHP());
}

/*
 * Pins down the rules that turn templates and saved numbers into heroes, ships and battles. The
 * cases build units through the helpers of GameTest or through a factory, change a value with a
 * setter and read the derived ones back. The expected numbers belong to the sample templates, so a
 * change of balance there shows up here. Evolution bounds the level, and the level sets maximum
 * health, damage and price, which is why the order of the setters matters.
 */
#include "engine/match/KXGEGameVO.h"
#include "game/rules/templates/RivalTemplate.h"
#include "tests/game/GameTest.h"

#include <climits>

using ::testing::ElementsAre;
using ::testing::SizeIs;

using UnitsTest = GameTest;

// "dovan-1" has levels 1 to 12 in stages up to 4, 8 and 12; they cost 40, 80, 120 … of experience.

TEST_F(UnitsTest, ExperienceGivesLevelsUpToTheEvolution) {
    // Experience is a running total: level n starts at 40 * (1 + … + (n - 1)), so 239 is still
    // level 3 and 240 would be level 4. The evolution caps level and total: 9999 in evolution 2
    // stops at level 8 and keeps 40 * 28 = 1120, with 320 to the next level. The last stage has
    // nothing to follow, hence 0, and evolution 99 counts like 3. Negative experience is kept and
    // widens the gap: 40 + 5 = 45.
    struct Case {
        int experience, evolution, level, kept, forNext;
    };
    const Case cases[] = {
        {0, 1, 1, 0, 40},       {39, 1, 1, 39, 1},       {40, 1, 2, 40, 80},
        {239, 1, 3, 239, 1},    {9999, 1, 4, 240, 160},  {9999, 2, 8, 1120, 320},
        {9999, 3, 12, 2640, 0}, {9999, 99, 12, 2640, 0}, {-5, 0, 1, -5, 45},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(std::to_string(c.experience) + " in evolution " + std::to_string(c.evolution));
        const auto unit = hero("dovan-1", json("{'totalXP': " + std::to_string(c.experience) +
                                               ", 'numEvolutions': " + std::to_string(c.evolution) + "}"));
        EXPECT_EQ(unit->currentLevel(), c.level);
        EXPECT_EQ(unit->totalXP(), c.kept);
        EXPECT_EQ(unit->pxForNextLevel(), c.forNext);
    }
}

TEST_F(UnitsTest, LevelsRaiseHealthDamageAndPrice) {
    const auto unit = hero("dovan-1");
    EXPECT_EQ(unit->currentHP(), 110);
    EXPECT_EQ(unit->damageForType("red"), 5);
    EXPECT_EQ(unit->sellingValue(), (KXGECoinValueVO{"coins", 20}));
    EXPECT_EQ(unit->upgradingCost(), (KXGECoinValueVO{"premium", 4}));

    // Three levels add 12 health and 0.6 damage each: 110 + 36 = 146 and 5 + 1.8 = 6.8. The price
    // grows by 20 a level.
    unit->setCurrentLevel(4);
    EXPECT_EQ(unit->maxHP(), 146);
    EXPECT_EQ(unit->currentHP(), 110) << "health is a step of its own";
    EXPECT_EQ(unit->damageForType("red"), 7) << "6.8, rounded";
    EXPECT_EQ(unit->damageForType("nothing"), 0);
    EXPECT_EQ(unit->sellingValue().amount, 80);
    // Evolution 1 ends at level 4, and a refused level leaves the unit as it was.
    EXPECT_THROW(unit->setCurrentLevel(5), Error);
    EXPECT_EQ(unit->currentLevel(), 4);

    // Health is clamped between 0 and maxHP().
    unit->setCurrentHP(INT_MAX);
    EXPECT_EQ(unit->currentHP(), 146);
    unit->setCurrentHP(-1);
    EXPECT_EQ(unit->currentHP(), 0);

    // Evolution 3 is the last, so there is no upgrade to pay for; -1 stands for a stage that
    // doesn't exist.
    unit->setNumEvolutions(3);
    EXPECT_FALSE(unit->upgradingCost());
    EXPECT_EQ(unit->getMaxLevelByEvolution(2), 8);
    EXPECT_EQ(unit->getMaxLevelByEvolution(0), -1);
    EXPECT_THAT(unit->gemsForDimplomacy(), ElementsAre("orange", "blue", "red"));
}

TEST_F(UnitsTest, PowersAreWhatTheirLevelSays) {
    const auto unit = getModel<KXGEHeroFactory>()->createFromTemplateWithAllPowers(
        templatesModel->getHeroTemplateByID("dovan-1"), {}, 0);
    ASSERT_THAT(unit->powers, SizeIs(3));
    const auto power = unit->getPowerById("power-red-character");
    EXPECT_EQ(power->energyCost(), 1000);
    EXPECT_EQ(power->getEnergyCostByLevel(0), -1);
    EXPECT_FALSE(power->effects());
    EXPECT_FALSE(unit->hasActivePowers());
    EXPECT_EQ(unit->availablePowerLevels(), 1);

    // Cost and effects follow the level at once, with no other call needed.
    power->level = 2;
    EXPECT_EQ(power->energyCost(), 12);
    EXPECT_TRUE(power->effects()->effectsParams.has("kill"));
    EXPECT_EQ(unit->availablePowerLevels(), -1);
}

TEST_F(UnitsTest, ShipsOpenPlacesAndAddUpTheirCrewAndWeapons) {
    const auto cruiser = ship("solvanteer-1"); // crew from level 3, weapons from level 2
    EXPECT_FALSE(cruiser->hasCompartmentSlotsAvailable());
    EXPECT_EQ(cruiser->getNextSlotStretch()->maxLevel, 3);
    // The evolution goes first, since setCurrentLevel() throws beyond the last level of the
    // current one.
    cruiser->setNumEvolutions(3);
    cruiser->setCurrentLevel(9);
    EXPECT_EQ(cruiser->getCurrentNumberSlotsCrewAvailable(), 2);
    EXPECT_EQ(cruiser->getCurrentNumberSlotsItemAvailable(), 2);
    EXPECT_FALSE(cruiser->getNextItemStretch());

    // Taken before crew and weapons are added, so the sum below shows just what they bring: the
    // gunner's share and 2 * 4 = 8 from the cannons.
    const int own = cruiser->totalDamageForType("disparo_fuerte");
    const auto gunner = hero("dovan-1");
    const auto cannon = make<ItemVO>(templatesModel->getItemById("cannon-vey"), 2); // 4 each
    cruiser->crew = {gunner};
    cruiser->items.set(cannon->templateID(), cannon);
    EXPECT_EQ(cruiser->totalDamageForType("disparo_fuerte"),
              own + gunner->damageInShipForType("disparo_fuerte") + 8);
    // Pieces are counted, not kinds: one entry of two cannons gives 2.
    EXPECT_EQ(cruiser->getTotalItemsAdded(), 2);

    // Level 9 is eight steps of 6 above the base of 60, so the shield stops at 108. Unlike health,
    // it has no floor at zero.
    cruiser->setCurrentShield(INT_MAX);
    EXPECT_EQ(cruiser->currentShield(), 60 + 8 * 6);
    cruiser->setCurrentShield(-7);
    EXPECT_EQ(cruiser->currentShield(), -7) << "the battle takes the rest from the hull";

    // Crew health follows the hull's share: 110 / 4 = 27.5 ends as 27.
    cruiser->setCurrentHP(cruiser->maxHP() / 4);
    cruiser->adjustShipCrewHPAtEndOfGame();
    EXPECT_EQ(gunner->currentHP(), 27) << "a quarter of 110";
}

TEST_F(UnitsTest, RivalsAreFullyEvolvedAndLeaveOutTheUnknown) {
    const auto rival = make<RivalTemplate>();
    rival->heroTemplateId = "solvanteer-d-1";
    rival->pxs = 600;
    // An id without a template is skipped among powers and crew, and the ship is still built. An
    // unknown id for the ship or hero itself gives null.
    rival->powersTemplatesIdAndLevel = {{"power-blue-common", 2}, {"unknown", 1}};
    rival->items = {templatesModel->getItemById("cannon-zor")};
    for (const char* id : {"grathok-1", "unknown"}) {
        rival->heroes.push_back(make<RivalTemplate>());
        rival->heroes.back()->heroTemplateId = id;
    }

    const auto enemy = getModel<ShipFactory>()->createFromRivalTemplate(*rival);
    EXPECT_EQ(enemy->numEvolutions(), 3);
    EXPECT_EQ(enemy->currentLevel(), 6);
    EXPECT_EQ(enemy->currentHP(), enemy->maxHP());
    EXPECT_EQ(enemy->currentShield(), enemy->maxShield());
    EXPECT_THAT(enemy->powers, SizeIs(1));
    EXPECT_THAT(enemy->crew, SizeIs(1));
    EXPECT_EQ(enemy->items["cannon-zor"]->getTotalDamage(), 0);

    rival->heroTemplateId = "unknown";
    EXPECT_FALSE(getModel<ShipFactory>()->createFromRivalTemplate(*rival));
    EXPECT_FALSE(getModel<KXGEHeroFactory>()->createFromRivalTemplate(*rival));
}

TEST_F(UnitsTest, ABattleTellsItsSidesApart) {
    const auto game = make<KXGEGameVO>();
    // Both sides hold the same id. The lookup by id finds the user's hero, so the side has to be
    // told from the object.
    game->userHeroes = {hero("dovan-1")};
    game->rivalHeroes = {hero("dovan-1")};
    EXPECT_EQ(game->getHeroById("dovan-1"), game->userHeroes.front());
    EXPECT_TRUE(game->isHeroRival(game->rivalHeroes.front()));
    EXPECT_FALSE(game->isHeroRival(game->userHeroes.front()));

    // The first argument picks the user's store; 5 - 8 stops at 0, and the rival's store gets no
    // entry.
    game->addEnergy(true, "blue", 5);
    game->addEnergy(true, "blue", -8);
    EXPECT_EQ(game->userEnergy["blue"], 0);
    EXPECT_TRUE(game->rivalEnergy.empty());
}

/*
 * Checks the player's own data in a save game: selected heroes and ships, the locked generation,
 * ship cards, crews and weapons. The fixture fills a new save game with three heroes and three
 * ships, and the tests work on it through the reference data. Lists are compared by id and in
 * order, so the sorting is a part of what is checked.
 */
#include "game/rules/SavegameModel.h"
#include "tests/game/GameTest.h"
#include "tests/game/SaveGameDoubles.h"

using ::testing::ElementsAre;
using ::testing::IsEmpty;

namespace {

struct ClientDataTest : SaveGameTest {
    // Refers into the save game made here. A test that replaced currentSaveGame would go on
    // working with the old data.
    ClientDataVO& data = newSaveGame();

    ClientDataVO& newSaveGame() {
        savegames->currentSaveGame = make<SaveGameVO>();
        auto& clientData = savegames->clientData();
        for (const char* id : {"dovan-1", "tessik-1", "grathok-1"})
            clientData.heroes.push_back(hero(id));
        for (const char* id : {"solvanteer-1", "solvanteer-d-1", "talonwing-1"})
            clientData.ships.push_back(ship(id));
        return clientData;
    }
    template <class Units>
    static std::vector<std::string> ids(const Units& units) {
        // Ships work here as well, as they share this id member with the heroes.
        return mapped(units, &KXGEHeroVO::id);
    }
};

}

TEST_F(ClientDataTest, KeepsASelectionForEachGenerationAndBattle) {
    // One unknown id fails the whole selection; dovan-1 is still unselected below.
    EXPECT_FALSE(data.selectHeroes({"dovan-1", "nobody"}));
    EXPECT_TRUE(data.selectHeroes({"tessik-1"}));
    // grathok-1 is of the other generation, so choosing it leaves tessik-1 selected for "vey".
    EXPECT_TRUE(data.selectHeroes({"grathok-1"}));
    EXPECT_THAT(ids(data.getSelectedHeroesForBattle("vey")), ElementsAre("tessik-1"));
    EXPECT_THAT(ids(data.getUnselectedHeroesForCharacters("vey")), ElementsAre("dovan-1"));

    EXPECT_TRUE(data.selectShip("solvanteer-d-1"));
    EXPECT_EQ(data.getSelectedShip("zor"), data.ships[1]);
    EXPECT_FALSE(data.getSelectedShip("vey"));
    EXPECT_THAT(ids(data.getUnselectedShips("zor")), IsEmpty());
    EXPECT_THAT(ids(data.getUnselectedShips("vey")), ElementsAre("solvanteer-1", "talonwing-1"))
        << "an id that is a part of another one is another ship";
    // The generation is found whatever its case.
    data.unSelectShip("ZOR");
    EXPECT_FALSE(data.getSelectedShip("zor"));

    EXPECT_TRUE(data.selectHeroForDiplomacy("dovan-1"));
    // Diplomacy has a selection of its own: tessik-1 is free here although it is selected for
    // battle.
    EXPECT_THAT(ids(data.getUnselectedHeroForDiplomacy("vey")), ElementsAre("tessik-1"));
}

TEST_F(ClientDataTest, TheOtherGenerationIsLockedAtFirst) {
    EXPECT_THAT(data.getHeroesUnlocked(), testing::SizeIs(3)) << "nothing was chosen yet";
    data.seletedGenerationOnStart = "vey";
    // The higher level moves tessik-1 before dovan-1, which was added first.
    data.setHero("tessik-1", json("{'currentLevel': 2}"));
    EXPECT_THAT(ids(data.getHeroesUnlocked()), ElementsAre("tessik-1", "dovan-1"));
    EXPECT_THAT(ids(data.getShipsUnlocked()), ElementsAre("solvanteer-1", "talonwing-1"));
    savegames->saveGame()->slots = 5;
    // While the other generation is locked, five slots count as four.
    EXPECT_EQ(savegames->saveGame()->getHeroSlotsUnlocked(), 4);
    data.generationLocked = false;
    EXPECT_EQ(savegames->saveGame()->getHeroSlotsUnlocked(), 5);
}

TEST_F(ClientDataTest, CardsGoByIdOrTheOldestOfATemplate) {
    const auto talonwing = templatesModel->getShipTemplateById("talonwing-1");
    // A card's id is the template's id followed by its time, so these are talonwing-130,
    // talonwing-110 and talonwing-120.
    for (const double time : {30, 10, 20})
        data.pendingShips.push_back(make<PendingShipVO>(talonwing, time));
    // Takes the smallest time, 10, and not the first card in the list.
    data.removePendingShipByTemplateID("talonwing-1");
    EXPECT_THAT(data.pendingShipsIds(), ElementsAre("talonwing-130", "talonwing-120"));
    // No card has this id, so it is taken for a template's. The card that goes is the first in the
    // list, with time 30.
    data.removePendingShip("talonwing-1");
    EXPECT_THAT(data.pendingShipsIds(), ElementsAre("talonwing-120"));
    data.removePendingShip("talonwing-12");
    EXPECT_THAT(data.pendingShipsIds(), ElementsAre("talonwing-120")) << "a part of an id removes nothing";
    data.removePendingShip("talonwing-120");
    EXPECT_THAT(data.pendingShips, IsEmpty());
}

TEST_F(ClientDataTest, ShipsTakeCrewAndWeaponsOfTheirKind) {
    data.addHeroToShip("solvanteer-1", "dovan-1");
    data.addHeroToShip("solvanteer-1", "nobody");
    EXPECT_THAT(data.getShip("solvanteer-1")->crew, ElementsAre(data.getHero("dovan-1")))
        << "the very same hero";
    // dovan-1 is aboard already and grathok-1 is of the other generation.
    EXPECT_THAT(ids(data.getHerosAvailableForShip("solvanteer-1")), ElementsAre("tessik-1"));

    for (const char* id : {"cannon-vey", "cannon-zor", "cannon-light", "item_heal_ship"})
        savegames->currentSaveGame->items.set(id, make<ItemVO>(templatesModel->getItemById(id), 1));
    const auto items = [](const auto& list) { return mapped(list, &ItemVO::templateID); };
    // The light cannon fits both sides, while the healing item is no weapon and is in neither
    // list.
    EXPECT_THAT(items(data.getWeaponItemsAvailableForShipByRace("rz")),
                ElementsAre("cannon-zor", "cannon-light"));
    EXPECT_THAT(items(data.getWeaponItemsAvailableForShipByGeneration("VEY")),
                ElementsAre("cannon-light", "cannon-vey"));

    data.addItemToShip("solvanteer-1", "cannon-vey");
    data.addItemToShip("solvanteer-1", "cannon-vey");
    data.addItemToShip("solvanteer-1", "not held");
    // The same item counts twice, and an id that isn't held adds nothing.
    EXPECT_EQ(data.getShip("solvanteer-1")->getTotalItemsAdded(), 2);
    // Fitting a weapon leaves the amount in the save game as it was.
    EXPECT_EQ(savegames->currentSaveGame->getItemAmount("cannon-vey"), 1);
    // One call takes off both cannons.
    data.removeItemFromShip("solvanteer-1", "cannon-vey");
    EXPECT_EQ(data.getShip("solvanteer-1")->getTotalItemsAdded(), 0);
}

TEST_F(ClientDataTest, TheEnginesTeamKeepsItsOrder) {
    // The qualified name calls the engine's version, which takes heroes of both generations into
    // one team.
    EXPECT_TRUE(data.KXGEClientDataVO::selectHeroes({"dovan-1", "grathok-1"}));
    EXPECT_TRUE(data.setSelectedHero("dovan-1", true));
    // The first id has to be in the team, and tessik-1 isn't yet.
    EXPECT_FALSE(data.switchSelectedHero("tessik-1", "dovan-1"));
    EXPECT_TRUE(data.switchSelectedHero("dovan-1", "tessik-1"));
    // The new hero takes the place of the old one and isn't put at the end.
    EXPECT_THAT(data.selectedHeroesIds, ElementsAre("tessik-1", "grathok-1"));
    EXPECT_FALSE(data.setSelectedHero("nobody", true));
    EXPECT_TRUE(data.setSelectedHero("tessik-1", false));
    EXPECT_THAT(ids(data.getUnselectedHeroes()), ElementsAre("dovan-1", "tessik-1"));
}

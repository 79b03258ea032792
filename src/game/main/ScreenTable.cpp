/*
 * Holds one table that ties screen ids to the classes that show them. registerScreens walks
 * through it and adds each class to a screen manager under its id, while ids lists only the
 * screens that have something to show. Both read the same rows, so a new screen needs just one
 * more row here. The table never changes while the program runs, so registering can be repeated
 * for a new manager.
 */
#include "game/main/ScreenTable.h"

#include "game/battle/mockups/MockupGameCharacterController.h"
#include "game/battle/mockups/MockupGameMockupsController.h"
#include "game/battle/mockups/MockupGameStarshipController.h"
#include "game/battle/mockups/TestingGameController.h"
#include "game/catalogue/ScreensIds.h"
#include "game/screens/crew/CharacterFeatsController.h"
#include "game/screens/crew/CharacterSkillsController.h"
#include "game/screens/crew/CrewController.h"
#include "game/screens/events/EventController.h"
#include "game/screens/events/EventListController.h"
#include "game/screens/fight/FightCharacterController.h"
#include "game/screens/fight/FightStarshipCompartmentController.h"
#include "game/screens/fight/FightStarshipController.h"
#include "game/screens/lose/LoseController.h"
#include "game/screens/menu/LoginController.h"
#include "game/screens/menu/SettingsController.h"
#include "game/screens/ranking/RankingController.h"
#include "game/screens/ranking/RankingNavigatorController.h"
#include "game/screens/ranking/RewardsController.h"
#include "game/screens/ranking/RewardsNavigatorController.h"
#include "game/screens/scenes/SceneController.h"
#include "game/screens/stores/OpenBoosterController.h"
#include "game/screens/stores/StoreController.h"
#include "game/screens/versus/VersusController.h"
#include "game/screens/versus/VersusListController.h"
#include "game/tutorial/battles/CharacterGameControllerTutorial.h"
#include "game/tutorial/battles/DiplomacyGameControllerTutorial.h"
#include "game/tutorial/battles/StarshipGameControllerTutorial.h"
#include "game/tutorial/screens/ActControllerTutorial.h"
#include "game/tutorial/screens/CharacterDetailControllerTutorial.h"
#include "game/tutorial/screens/CharacterStatsControllerTutorial.h"
#include "game/tutorial/screens/FightDiplomacyControllerTutorial.h"
#include "game/tutorial/screens/MainMenuControllerTutorial.h"
#include "game/tutorial/screens/MissionControllerTutorial.h"
#include "game/tutorial/screens/PackStoreControllerTutorial.h"
#include "game/tutorial/screens/PackStoreNavigatorControllerTutorial.h"
#include "game/tutorial/screens/RewardsGameControllerTutorial.h"
#include "game/tutorial/screens/StardockControllerTutorial.h"
#include "game/tutorial/screens/StarshipCompartmentControllerTutorial.h"
#include "game/tutorial/screens/StarshipDetailControllerTutorial.h"
#include "game/tutorial/screens/StarshipFeaturesControllerTutorial.h"
#include "game/tutorial/screens/StarshipStatsControllerTutorial.h"
#include "game/tutorial/screens/StorylinesControllerTutorial.h"

namespace {

// A row keeps its class only inside the function add, so rows of different classes fit into one
// plain array.
struct Row {
    // Not owned: the text has to last as long as the table.
    const char* id;
    // A plain function pointer, so what it needs comes in as arguments: the manager and the id.
    void (*add)(KXGEScreenManager& screens, const std::string& id);
    // Only ids heeds this. An empty screen is registered like the others and can be opened by its
    // id.
    bool isEmpty = false; // nothing can be seen there yet
};

// Makes the row for one class. The class must be named, as in
// row<CrewController>(ScreensIds::CREW), since it can't be deduced from the arguments.
template <class Screen>
constexpr Row row(const char* id, bool isEmpty = false) {
    // The lambda captures nothing, which is what lets it turn into the function pointer. Each
    // class gets a function of its own, with its addScreen call fixed in it.
    return {id, [](KXGEScreenManager& screens, const std::string& name) { screens.addScreen<Screen>(name); },
            isEmpty};
}

// The order of the rows is the order of registration and of the result of ids. Many rows name a
// class for the tutorial, which then serves that id at all times, as there is no second row to
// switch to. One class may stand under two ids, as for STARSHIP_COMPARTMENT and STARSHIP_ITEMS.
// The rows marked true are SETTINGS, EVENT_LIST and EVENT.
const Row SCREENS[] = {
    row<LoginController>(ScreensIds::LOGIN),
    row<MainMenuControllerTutorial>(ScreensIds::MAIN_MENU),
    row<SettingsController>(ScreensIds::SETTINGS, true),
    row<StorylinesControllerTutorial>(ScreensIds::STORYLINES),
    row<ActControllerTutorial>(ScreensIds::ACT),
    row<MissionControllerTutorial>(ScreensIds::MISSION),
    row<SceneController>(ScreensIds::SCENES),
    row<EventListController>(ScreensIds::EVENT_LIST, true),
    row<EventController>(ScreensIds::EVENT, true),
    row<VersusController>(ScreensIds::VERSUS),
    row<VersusListController>(ScreensIds::VERSUS_LIST),
    row<RewardsNavigatorController>(ScreensIds::REWARDS),
    row<RewardsPointsController>(ScreensIds::REWARDS_POINTS),
    row<RewardsPositionController>(ScreensIds::REWARDS_POSITION),
    row<RankingNavigatorController>(ScreensIds::RANKING),
    row<RankingUserController>(ScreensIds::RANKING_USER),
    row<RankingTopController>(ScreensIds::RANKING_TOP),
    row<CrewController>(ScreensIds::CREW),
    row<CharacterDetailControllerTutorial>(ScreensIds::CHARACTER_DETAIL),
    row<CharacterStatsControllerTutorial>(ScreensIds::CHARACTER_STATS),
    row<CharacterSkillsController>(ScreensIds::CHARACTER_SKILLS),
    row<CharacterFeatsController>(ScreensIds::CHARACTER_FEATS),
    row<StardockControllerTutorial>(ScreensIds::STARDOCK),
    row<StarshipDetailControllerTutorial>(ScreensIds::STARSHIP_DETAIL),
    row<StarshipStatsControllerTutorial>(ScreensIds::STARSHIP_STATS),
    row<StarshipFeaturesControllerTutorial>(ScreensIds::STARSHIP_FEATURES),
    row<StarshipCompartmentControllerTutorial>(ScreensIds::STARSHIP_COMPARTMENT),
    row<StarshipCompartmentControllerTutorial>(ScreensIds::STARSHIP_ITEMS),
    row<StoreController>(ScreensIds::STORE),
    row<PackStoreControllerTutorial>(ScreensIds::PACK_STORE),
    row<PackStoreNavigatorControllerTutorial>(ScreensIds::PACK_STORE_NAVIGATOR),
    row<OpenBoosterController>(ScreensIds::OPEN_BOOSTER),
    row<FightCharacterController>(ScreensIds::FIGHT_CHARACTER),
    row<FightDiplomacyControllerTutorial>(ScreensIds::FIGHT_DIPLOMACY),
    row<FightStarshipController>(ScreensIds::FIGHT_STARSHIP),
    row<FightStarshipCompartmentController>(ScreensIds::FIGHT_STARSHIPS_COMPARTMENT),
    row<CharacterGameControllerTutorial>(ScreensIds::GAME_CHARACTER),
    row<DiplomacyGameControllerTutorial>(ScreensIds::GAME_DIPLOMACY),
    row<StarshipGameControllerTutorial>(ScreensIds::GAME_STARSHIP),
    row<RewardsGameControllerTutorial>(ScreensIds::REWARDS_GAME),
    row<LoseCharacterController>(ScreensIds::LOSE_CHARACTERS),
    row<LoseStarshipController>(ScreensIds::LOSE_STARSHIP),
    row<MockupGameController>(ScreensIds::GAME),
    row<TestingGameController>(ScreensIds::GAME_TESTING),
    row<MockupGameMockupsController>(ScreensIds::GAME_MOCKUPS),
    row<MockupGameCharacterController>(ScreensIds::MOCKUP_GAME_CHARACTER),
    row<MockupGameDiplomacyController>(ScreensIds::MOCKUP_GAME_DIPLOMACY),
    row<MockupGameStarshipController>(ScreensIds::MOCKUP_GAME_STARSHIP),
};

}

// Adds the empty screens too, so that their ids are known to the manager. The string made from the
// id lasts only for the one call.
void ScreenTable::registerScreens(KXGEScreenManager& screens) {
    for (const Row& screen : SCREENS)
        screen.add(screens, screen.id);
}

// Builds a new list at each call, which the caller may change freely. STORE is in it, for example,
// but SETTINGS is not, as its row is marked empty.
std::vector<std::string> ScreenTable::ids() {
    std::vector<std::string> result;
    for (const Row& screen : SCREENS)
        if (!screen.isEmpty) result.emplace_back(screen.id);
    return result;
}

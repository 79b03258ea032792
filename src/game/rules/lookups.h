#pragma once

#include "engine/registry/KXGEModelContainer.h"
#include "game/rules/GameManager.h"
#include "game/rules/GlobalModel.h"
#include "game/rules/SavegameModel.h"
#include "game/rules/StatsManager.h"
#include "game/rules/TemplatesModel.h"

// The game's long-lived models, looked up at each call: a Retry of the start-up replaces them, and every save
// replaces the save game with all its units. Keep ids, never what these lead to.

/// Throws before the first log-in.
inline SaveGameVO& saveGame() {
    const auto current = getModel<SavegameModel>()->saveGame();
    if (!current) throw Error("There is no save game yet");
    return *current;
}
inline bool hasSaveGame() {
    const auto savegames = findModel<SavegameModel>();
    return savegames && savegames->currentSaveGame;
}
/// The game in force is that of an account. Before a log-in there is none, or an empty one.
inline bool isLoggedIn() {
    return hasSaveGame() && getModel<SavegameModel>()->currentUser && !saveGame().id.empty();
}
inline ClientDataVO& clientData() {
    return saveGame().gameClientData();
}
inline TemplatesModel& templates() {
    return *getModel<TemplatesModel>();
}
inline GameManager& gameManager() {
    return *getModel<GameManager>();
}
inline GlobalModel& globalModel() {
    return *getModel<GlobalModel>();
}
inline StatsManager& statsManager() {
    return *getModel<StatsManager>();
}

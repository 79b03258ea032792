/*
 * Turns moments of the game into events for report(), with details gathered from the global model,
 * the save game and the match's own model. The start and the end of a battle share the helpers for
 * the kind of game and for the player's progress. Spending and receiving coins only picks between
 * the methods of the soft and the hard currency.
 */
#include "game/models/StatsManager.h"

#include "engine/globals/KXGEGlobalData.h"
#include "engine/models/KXGEModelContainer.h"
#include "game/global/GlobalConstants.h"
#include "game/models/GlobalModel.h"
#include "game/models/SavegameModel.h"

namespace {

// The parameter has to be set before a battle is reported: its number is the index into the table
// of names, and at() throws for one outside it.
const std::string& currentGameType() {
    const Value& type = getModel<GlobalModel>()->getExtraParam(GlobalConstants::GP_MISSION_TYPE);
    return GlobalConstants::GAMES_TYPES_STRINGS.at(static_cast<std::size_t>(toInteger(type)));
}

int winsOfChapter(const GameModel& game) {
    const auto savegame = getModel<SavegameModel>()->saveGame();
    return savegame->getNumCompletedChapter(game.idCampaignSelected, game.idActSelected,
                                            game.idChapterSelected);
}

// 0 for an event without progress in the save game.
int rivalsOfEvent(const GameModel& game) {
    const auto progress = getModel<SavegameModel>()->saveGame()->getEventProgressById(game.idEventSelected);
    return progress ? progress->numRivals : 0;
}

// The model keeps its mode as text, so the numeric constants are turned into text to compare.
bool isOfEvent(const GameModel& game) {
    return game.gameMode == std::to_string(GlobalConstants::GAME_MODE_VS) ||
           game.gameMode == std::to_string(GlobalConstants::GAME_MODE_EVENT);
}

}

// Needs a model, while endGame() accepts null. The count depends on the mode: wins of the chapter
// for a campaign, rivals for an event or versus battle, 0 for the rest.
void StatsManager::startGame(const GameModelPtr& gameModel) {
    const bool isOfCampaign = gameModel->gameMode == std::to_string(GlobalConstants::GAME_MODE_CAMPAIGN);
    report(StatsEvent::GAME_START, {{"gameType", currentGameType()},
                                    {"gameModel", gameModel},
                                    {"numCompleted", isOfCampaign            ? winsOfChapter(*gameModel)
                                                     : isOfEvent(*gameModel) ? rivalsOfEvent(*gameModel)
                                                                             : 0}});
}

void StatsManager::endGame(const GameModelPtr& gameModel) {
    if (!gameModel) return;
    report(StatsEvent::GAME_END, {{"gameType", currentGameType()},
                                  {"gameModel", gameModel},
                                  {"movements", gameModel->turnUserCounter},
                                  {"secondsPlayed", gameModel->secondsPlayed},
                                  {"result", gameModel->result},
                                  {"forced", gameModel->forced},
                                  {"numCompleted", winsOfChapter(*gameModel)}});
    // A second event on top of GAME_END, for wins alone.
    if (isOfEvent(*gameModel) && gameModel->result == "win")
        report(StatsEvent::WIN_EVENT,
               {{"eventId", gameModel->idEventSelected}, {"pointsToWin", gameModel->pointsToWin}});
}

void StatsManager::screenShown(const std::string& id, const Value& extraParams) {
    report(StatsEvent::SCREEN_SHOWN, {{"id", id},
                                      {"savegame", getModel<SavegameModel>()->currentSaveGame},
                                      {"extraParams", extraParams},
                                      {"globalModel", getModel<GlobalModel>()}});
}

void StatsManager::useCoinByType(const std::string& typeCoin, int coins, const std::string& reason,
                                 const std::string& good) {
    // Whatever isn't the basic coin goes down as hard, an unknown key included.
    typeCoin == KXGEGlobalData::BASIC_COIN_KEY ? useSoftCoin(coins, reason, good)
                                               : useHardCoin(coins, reason, good);
}

void StatsManager::receiveCoinByType(const std::string& typeCoin, int coins, const std::string& reason) {
    typeCoin == KXGEGlobalData::BASIC_COIN_KEY ? receiveSoftCoin(coins, reason)
                                               : receiveHardCoin(coins, reason);
}

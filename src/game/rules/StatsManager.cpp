/*
 * Gathers the data for reports on battles and screens and hands it to the base class through
 * report(). Battle reports combine the record of the game with the battle selected in GlobalModel
 * and the progress in the save. They must therefore be made while that selection still stands and
 * a save is in force.
 */
#include "game/rules/StatsManager.h"

#include "engine/registry/KXGEModelContainer.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/rules/GlobalModel.h"
#include "game/rules/SavegameModel.h"

namespace {

const std::string& currentGameType() {
    const int type = getModel<GlobalModel>()->selectedBattle().type;
    // The type serves as index into the table of names; at() throws if it lies outside.
    return GlobalConstants::GAMES_TYPES_STRINGS.at(std::size_t(type));
}

int winsOfChapter(const GameRecord& game) {
    const auto savegame = getModel<SavegameModel>()->saveGame();
    return savegame->getNumCompletedChapter(game.idCampaignSelected, game.idActSelected,
                                            game.idChapterSelected);
}

int rivalsOfEvent(const GameRecord& game) {
    const auto progress = getModel<SavegameModel>()->saveGame()->getEventProgressById(game.idEventSelected);
    // An event without progress yet counts as 0.
    return progress ? progress->numRivals : 0;
}

bool isOfEvent(const GameRecord& game) {
    return game.gameMode == GlobalConstants::GAME_MODE_VS ||
           game.gameMode == GlobalConstants::GAME_MODE_EVENT;
}

}

void StatsManager::startGame(const GameRecordPtr& game) {
    // The count depends on the mode: earlier wins of the chapter in a campaign, rivals so far in
    // an event, 0 in any other mode.
    const bool isOfCampaign = game->gameMode == GlobalConstants::GAME_MODE_CAMPAIGN;
    report(StatsEvent::GAME_START, {{"gameType", currentGameType()},
                                    {"gameModel", game},
                                    {"numCompleted", isOfCampaign       ? winsOfChapter(*game)
                                                     : isOfEvent(*game) ? rivalsOfEvent(*game)
                                                                        : 0}});
}

void StatsManager::endGame(const GameRecordPtr& game) {
    // Without a record there is nothing to report, so a null game is allowed here, unlike in
    // startGame().
    if (!game) return;
    report(StatsEvent::GAME_END, {{"gameType", currentGameType()},
                                  {"gameModel", game},
                                  {"movements", game->turnUserCounter},
                                  {"secondsPlayed", game->secondsPlayed},
                                  {"result", game->hasWon == true ? "win" : "lose"},
                                  {"forced", game->forced},
                                  {"numCompleted", winsOfChapter(*game)}});
    if (isOfEvent(*game) && game->hasWon == true)
        report(StatsEvent::WIN_EVENT,
               {{"eventId", game->idEventSelected}, {"pointsToWin", game->pointsToWin}});
}

void StatsManager::screenShown(const std::string& id, const Value& extraParams) {
    // The save and the global model go along whole, so receivers can pick what they need; the save
    // may be null this early.
    report(StatsEvent::SCREEN_SHOWN, {{"id", id},
                                      {"savegame", getModel<SavegameModel>()->currentSaveGame},
                                      {"extraParams", extraParams},
                                      {"globalModel", getModel<GlobalModel>()}});
}

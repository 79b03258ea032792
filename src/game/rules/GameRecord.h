#pragma once

#include "engine/models/vos/KXGEHeroVO.h"
#include "game/catalogue/GlobalConstants.h"

/// What a battle knows of itself, for statistics at its start and end.
class GameRecord : public EventDispatcher {
public:
    int gameMode = GlobalConstants::GAME_MODE_CAMPAIGN;
    std::string idCampaignSelected, idActSelected, idChapterSelected, idEventSelected;
    std::vector<KXGEHeroVOPtr> userHeroes; // with the health that they have now
    int turnUserCounter = 0;
    int secondsPlayed = 0;
    std::optional<bool> hasWon; // from the battle's end on
    bool forced = false;        // the player left
    int pointsToWin = 0;
};
using GameRecordPtr = std::shared_ptr<GameRecord>;

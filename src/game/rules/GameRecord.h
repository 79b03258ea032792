#pragma once

#include "engine/models/vos/KXGEHeroVO.h"

/// What a battle knows of itself, for statistics at its start and end.
class GameRecord : public EventDispatcher {
public:
    std::string gameMode; // a GAME_MODE number
    std::string idCampaignSelected, idActSelected, idChapterSelected, idEventSelected;
    std::vector<KXGEHeroVOPtr> userHeroes; // with the health that they have now
    int turnUserCounter = 0;
    int secondsPlayed = 0;
    std::string result;  // "win" or "lose"
    bool forced = false; // the player left
    int pointsToWin = 0;
};
using GameRecordPtr = std::shared_ptr<GameRecord>;

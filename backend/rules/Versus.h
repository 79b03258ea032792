#pragma once

#include "backend/Params.h"
#include "backend/SaveGame.h"

namespace backend {

// Versus events: other players' teams are fought for points, and the points make the ranking.
void getPVPEventRival(World& world, SaveGame& game, const Params& params);
void resolveVersus(World& world, SaveGame& game, const Params& params);
std::string getEventsInfo(World& world, SaveGame& game, const Params& params);
std::string getEventInfo(World& world, SaveGame& game, const Params& params);
std::string rankingWithTarget(World& world, SaveGame& game, const Params& params);

// Promises the rewards of the player's position in each event that is over, once.
void settleEndedEvents(World& world, SaveGame& game);

// Brings the player's points into the event's ranking.
void recordPoints(World& world, const SaveGame& game, const std::string& ranking, std::int64_t points);

}

#pragma once

#include "backend/Params.h"
#include "backend/SaveGame.h"

namespace backend {

// Versus events: other players' teams are fought for points, and the points make the ranking.
Json getPVPEventRival(World& world, SaveGame& game, const Params& params);
Json resolveVersus(World& world, SaveGame& game, const Params& params);
Json getEventsInfo(World& world, SaveGame& game, const Params& params);
Json getEventInfo(World& world, SaveGame& game, const Params& params);
Json rankingWithTarget(World& world, SaveGame& game, const Params& params);

// Promises the rewards of the player's position in each event that is over, once.
void settleEndedEvents(World& world, SaveGame& game);

// Brings the player's points into the event's ranking.
void recordPoints(World& world, const SaveGame& game, const std::string& ranking, std::int64_t points);

}

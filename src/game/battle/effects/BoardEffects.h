#pragma once

#include "engine/match/KXGEEffectRequest.h"
#include "engine/match/KXGEEffectResponse.h"

/// What the game's own effects do to the board.
namespace BoardEffects {

using Request = KXGEEffectRequest;
using Response = KXGEEffectResponse;

void destroyRowOrColumn(const Request& request, Cell target, Response& response);
/// Takes the other side's tokens off their gems.
void cleanSpecialGems(const Request& request, Response& response);
/// All counters run longer, whoever has set them.
void increaseCounters(const Request& request, Response& response);

}

#pragma once

#include "engine/match/KXGEEffectRequest.h"
#include "engine/match/KXGEEffectResponse.h"

/// What the game's own effects do to units and to the energy of both sides.
namespace HeroEffects {

using Request = KXGEEffectRequest;
using Response = KXGEEffectResponse;

// The unit in front may get another amount than the others.
void changeLife(const Request& request, const KXGEHeroVOPtr& target, Response& response);
void changeOwnLife(const Request& request, const KXGEHeroVOPtr& target, Response& response);
void paralyze(const Request& request, const KXGEHeroVOPtr& target, Response& response);

/// The acting unit pays in any case, and once more when it is among the targets.
void paralyzeOwnSide(const Request& request, const std::vector<KXGEHeroVOPtr>& targets, Response& response);

void changeShield(const Request& request, const KXGEHeroVOPtr& target, Response& response);
void poison(const Request& request, const KXGEHeroVOPtr& target, Response& response);

/// Hits harder for each gem on the board, or for each point of a side's energy.
void changeLifeByEnergy(const Request& request, Response& response);
/// "num" is what the acting side gains. When it steals, the other side has to have it.
void changeEnergy(const Request& request, Response& response);

}

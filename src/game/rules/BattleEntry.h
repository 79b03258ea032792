#pragma once

#include "game/rules/lookups.h"

/// Whether units may go into the battle that the screens have led to. Every way into one asks here.
namespace BattleEntry {

/// What a unit's health has to be for a battle of that kind, in percent of its maximum. Talks that begin with
/// less are lost with the first move.
double neededHealth(int gameType);
/// With the health that it has recovered by now.
bool mayFight(const KXGEHeroVO& unit, int gameType);

/// The versus event whose round is over: nothing of its battles counts any more. Else null.
EventPVPTemplatePtr endedEvent();

/// What is negotiated, and for how long. An event has no mission of its own: it takes the terms of the
/// generation's first talks.
ChapterTemplatePtr talks();

}

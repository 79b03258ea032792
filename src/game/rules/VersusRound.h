#pragma once

#include "game/rules/templates/EventPVPTemplate.h"

/// A versus event comes back every week under the same id, and only its ranking tells one round from the
/// next. Whoever shows an event keeps the template that he began with: that is the round.
namespace VersusRound {

/// Its time has run out, or the data hold the next one.
bool isOver(const std::string& eventId, const std::string& ranking);
inline bool isOver(const KXGEEventTemplate& round) {
    return isOver(round.id, round.ranking);
}

/// The one that a screen is about; null for an unknown event. The screen's parameters keep it, so that who
/// comes back days later is told of the same one.
EventPVPTemplatePtr selected(Table& parameters, const char* eventIdKey);

}

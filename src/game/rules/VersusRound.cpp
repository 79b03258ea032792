/*
 * Compares the event now stored in the templates with the round that a caller began with, and pins
 * that round in the parameters of a screen.
 */
#include "game/rules/VersusRound.h"

#include "game/rules/TimingService.h"
#include "game/rules/lookups.h"

using namespace GlobalConstants;

bool VersusRound::isOver(const std::string& eventId, const std::string& ranking) {
    const auto current = templates().getEventPVPTemplateById(eventId);
    // An unknown event counts as over, and so does one that ends exactly now.
    return !current || current->ranking != ranking ||
           current->endDate <= getModel<TimingService>()->getNormalizedTime();
}

EventPVPTemplatePtr VersusRound::selected(Table& parameters, const char* eventIdKey) {
    const std::string& id = parameters.get(eventIdKey).text();
    const auto kept = parameters.get(EVENT_ROUND).object<EventPVPTemplate>();
    // The kept template wins while its id matches, even if the templates already hold a newer
    // round; another id replaces it.
    if (kept && kept->id == id) return kept;
    const auto current = std::static_pointer_cast<EventPVPTemplate>(templates().getEventPVPTemplateById(id));
    if (current) parameters.set(EVENT_ROUND, current);
    return current;
}

/*
 * Finds a campaign's acts by id, or one step before or after a given act. The steps follow the
 * acts list, so its order decides the result.
 */
#include "engine/models/templates/KXGECampaignTemplate.h"

#include "engine/models/templates/Neighbour.h"

KXGEActTemplatePtr KXGECampaignTemplate::getActById(std::string_view actId) const {
    return findBy(acts, &KXGEActTemplate::id, actId);
}

KXGEActTemplatePtr KXGECampaignTemplate::getPreviousActByID(std::string_view currentActID) const {
    return findNeighbour(acts, currentActID, -1);
}

KXGEActTemplatePtr KXGECampaignTemplate::getNextActByID(std::string_view currentActID) const {
    return findNeighbour(acts, currentActID, 1);
}

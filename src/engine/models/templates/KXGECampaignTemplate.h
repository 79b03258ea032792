/*
 * Ties a campaign to its acts and gives the ways to reach them: by id, by neighbour, or from
 * either end.
 */
#pragma once

#include "engine/models/templates/KXGEActTemplate.h"

/// The story of one generation, whose id it shares.
class KXGECampaignTemplate : public Object {
public:
    std::string id;
    std::string name;
    std::vector<KXGEActTemplatePtr> acts; // by their order

    KXGEActTemplatePtr getActById(std::string_view actId) const;
    KXGEActTemplatePtr getPreviousActByID(std::string_view currentActID) const;
    KXGEActTemplatePtr getNextActByID(std::string_view currentActID) const;
    // Null for a campaign without acts, so callers must check. With a single act, this and
    // lastAct() return the same one.
    KXGEActTemplatePtr firstAct() const { return acts.empty() ? nullptr : acts.front(); }
    KXGEActTemplatePtr lastAct() const { return acts.empty() ? nullptr : acts.back(); }
};
using KXGECampaignTemplatePtr = std::shared_ptr<KXGECampaignTemplate>;

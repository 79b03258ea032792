/*
 * Reads a PVP event: the fields shared by events, its hero limits, its powered heroes and its
 * reward tiers. The tiers are nested, so each is filled first from POINTS_TIER and then with the
 * items of its "elems".
 */
#include "engine/models/adapters/KXGEEventPVPAdapter.h"

#include "engine/models/adapters/KXGEAdapterUtil.h"
#include "engine/models/adapters/ReadRewards.h"

namespace {

// Builds on the common event fields, so a field added there is read here too.
const Fields<KXGEEventPVPTemplate> PVP_EVENT{
    KXGEEventTemplate::FIELDS,
    {
        {"required_heroes", &KXGEEventPVPTemplate::requiredHerores},
        {"excluded_heroes", &KXGEEventPVPTemplate::excludedHerores},
    },
};

const Fields<KXGEEventPointsRewardsTemplate> POINTS_TIER{
    {"init_points", &KXGEEventPointsRewardsTemplate::initPoints},
    {"end_points", &KXGEEventPointsRewardsTemplate::endPoints},
    {"event", &KXGEEventPointsRewardsTemplate::eventId},
};

}

KXGEEventPVPTemplatePtr KXGEEventPVPAdapter::modelFactory(const Value&) const {
    return make<KXGEEventPVPTemplate>();
}

void KXGEEventPVPAdapter::initModel(KXGEEventPVPTemplate& event, const Value& element, const std::string&,
                                    const KXGETemplates&) const {
    PVP_EVENT.assign(event, element);
    event.poweredHeroes = elements(KXGEPoweredHeroTemplate::FIELDS, element, "powered_heroes");
    // Here "rewards" holds ranges of points, unlike in a chapter, where readRewards reads it
    // directly.
    event.pointsRewards = elements(POINTS_TIER, element, "rewards", [](auto& tier, const Value& reward) {
        tier.elems = readRewardItems(reward, "elems");
    });
}

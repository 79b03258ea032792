/*
 * Replaces both event dictionaries of the templates: campaign events get their chapters from the
 * chapter adapter, while events against other players are built whole by an adapter of their own.
 */
#include "engine/models/adapters/KXGEEventsAdapter.h"

#include "engine/models/adapters/KXGEAdapterUtil.h"

namespace {

const Fields<KXGEEventCampaignTemplate> CAMPAIGN_EVENT{KXGEEventTemplate::FIELDS, {}};

}

void KXGEEventsAdapter::initModel(KXGETemplates& templates, const Value& data) const {
    templates.eventsTemplates =
        dictionary(CAMPAIGN_EVENT, data, "events", [&](auto& event, const Value& element) {
            event.chapters = _chapterAdapter.chapters(element, templates);
        });
    templates.eventspvpTemplates = dictionary(*_eventPVPAdapter, templates, data, "eventspvp");
}

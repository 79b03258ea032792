/*
 * Builds the tree of campaigns, acts and chapters from parsed data and puts it in place of the
 * campaigns held before. Chapters are left to the chapter adapter, which gets the templates read
 * so far because scenes link to their scene types; those must therefore be loaded earlier.
 */
#include "engine/models/adapters/KXGECampaignDataAdapter.h"

#include "engine/models/adapters/KXGEAdapterUtil.h"

namespace {

const Fields<KXGECampaignTemplate> CAMPAIGN{
    {"id", &KXGECampaignTemplate::id},
    {"key", &KXGECampaignTemplate::id},
    {"name", &KXGECampaignTemplate::name},
};

const Fields<KXGEActTemplate> ACT{
    {"number", &KXGEActTemplate::order},     {"unlocked", &KXGEActTemplate::unlocked},
    {"name", &KXGEActTemplate::name},        {"description", &KXGEActTemplate::description},
    {"desc", &KXGEActTemplate::description},
};

}

void KXGECampaignDataAdapter::initModel(KXGETemplates& templates, const Value& data) const {
    templates.campaignTemplates.clear();
    forEachElement(data, [&](const Value& element, const std::string& key) {
        const auto campaign = make<KXGECampaignTemplate>();
        // The record's name serves as the id unless CAMPAIGN reads "id" or "key" over it, so
        // checkedId waits until after that.
        campaign->id = key;
        CAMPAIGN.fill(*campaign, element);
        campaign->acts = readActs(element, templates);
        templates.campaignTemplates.set(checkedId(campaign->id), campaign);
    });
}

std::vector<KXGEActTemplatePtr> KXGECampaignDataAdapter::readActs(const Value& data,
                                                                  const KXGETemplates& templates) const {
    std::vector<KXGEActTemplatePtr> acts;
    forEachElement(data, "acts", [&](const Value& element, const std::string& id) {
        const auto act = make<KXGEActTemplate>();
        act->id = checkedId(id);
        ACT.assign(*act, element);
        act->chapters = _chapterAdapter->chapters(element, templates);
        acts.push_back(act);
    });
    // Acts with equal numbers keep the file's order.
    std::ranges::stable_sort(acts, {}, &KXGEActTemplate::order);
    return acts;
}

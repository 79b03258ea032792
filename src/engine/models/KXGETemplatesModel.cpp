/*
 * Turns the parsed data files into tables of templates and answers look-ups from them.
 * initialize() runs the adapters one after the other on a separate set of tables, where each finds
 * what earlier ones have read, then rebuilds the index of chapters and puts the new set in force.
 * Look-ups hand out the shared templates themselves, so a change to one is seen by everybody who
 * holds it.
 */
#include "engine/models/KXGETemplatesModel.h"

#include "engine/models/adapters/KXGEAdapterUtil.h"
#include "engine/models/adapters/KXGECampaignDataAdapter.h"
#include "engine/models/adapters/KXGEEventsAdapter.h"
#include "engine/models/adapters/KXGEGameAdapter.h"
#include "engine/models/adapters/KXGEHeroAdapter.h"
#include "engine/models/adapters/KXGERankingsAdapter.h"
#include "platform/runtime/Clock.h"

namespace {

template <class T>
std::vector<T> listOf(const Dictionary<T>& table) {
    return mapped(table, &Dictionary<T>::Entry::second);
}

template <class T>
T findByRanking(const Dictionary<T>& events, std::string_view rankingId) {
    return findBy(listOf(events), &KXGEEventTemplate::ranking, rankingId);
}

// Stands in for a day that has no reward of its own: one item of the random type.
KXGERewardTemplatePtr surprise(int day) {
    const auto item = make<KXGERewardItemTemplate>();
    item->itemType = KXGERewardItemTemplate::RANDOM_TYPE;
    item->amount = 1;
    const auto reward = make<KXGERewardTemplate>();
    reward->times = day;
    reward->items = {item};
    return reward;
}

/// An event chapter takes the place of a campaign chapter of the same id. Rivals that no file defines are
/// left out here, since the chapters are read before the units.
Dictionary<KXGEChapterTemplatePtr> collectChapters(const KXGETemplates& templates) {
    Dictionary<KXGEChapterTemplatePtr> all;
    const auto isUnknown = [&](const KXGERivalTemplatePtr& rival) {
        // With no units loaded at all, nobody counts as unknown; otherwise data without the heroes
        // file would lose all its rivals.
        return !templates.heroTemplates.empty() && !templates.heroTemplates.has(rival->heroTemplateId);
    };
    const auto add = [&](const std::vector<KXGEChapterTemplatePtr>& chapters) {
        for (const auto& chapter : chapters) {
            // The chapter is shared with its act or event, so the rival disappears there too, not
            // just in this index.
            std::erase_if(chapter->rivals, isUnknown);
            all.set(chapter->id, chapter);
        }
    };
    for (const auto& [id, campaign] : templates.campaignTemplates)
        for (const auto& act : campaign->acts)
            add(act->chapters);
    for (const auto& [id, event] : templates.eventsTemplates)
        add(event->chapters);
    return all;
}

}

void KXGETemplatesModel::init() {
    // A file comes after those whose templates it names.
    setAdapter("game", std::make_shared<KXGEGameAdapter>());
    setAdapter("heroes", std::make_shared<KXGEHeroAdapter>());
    setAdapter("campaign", std::make_shared<KXGECampaignDataAdapter>());
    setAdapter("events", std::make_shared<KXGEEventsAdapter>());
    setAdapter("rankings", std::make_shared<KXGERankingsAdapter>());
}

void KXGETemplatesModel::initialize(const Value& gameData, bool initGameData) {
    // Either starts from nothing or lays the files over what is loaded. With only "events" given
    // and initGameData false, coins, units and campaigns stay as they are.
    KXGETemplates loaded = initGameData ? KXGETemplates() : _templates;
    for (const auto& [key, adapter] : _adapters)
        if (!gameData[key].isAbsent())
            readRequired(gameData, key, [&](const Value& file) { adapter->initModel(loaded, file); });
    // Rebuilt from scratch each time, since the new files may have changed the chapters as well as
    // the units that their rivals refer to.
    loaded.chaptersTemplates = collectChapters(loaded);
    _templates = std::move(loaded);
}

std::vector<KXGEPowerTemplatePtr>
KXGETemplatesModel::getPowerTemplates(const std::optional<std::vector<std::string>>& powersIds) const {
    // No list at all means every power, while an empty list means none. The result follows the
    // table's order, not that of the ids.
    return filtered(listOf(_templates.powerTemplates),
                    [&](const auto& power) { return !powersIds || contains(*powersIds, power->id); });
}

std::vector<KXGERewardTemplatePtr> KXGETemplatesModel::getDailyRewards(int initPosition,
                                                                       int endPosition) const {
    return rewardsOfDays(_templates.dailyRewardsTemplates, initPosition, endPosition);
}

std::vector<KXGERewardTemplatePtr>
KXGETemplatesModel::rewardsOfDays(const std::vector<KXGERewardTemplatePtr>& scheduled, int initPosition,
                                  int endPosition) {
    auto rewards = filtered(scheduled, [&](const auto& reward) {
        // Both ends belong to the range. A scheduled reward without items is dropped here, so its
        // day gets a surprise below. For days 3 to 5 with rewards on 3 and 5, the latter empty,
        // the result is the reward of 3 and surprises for 4 and 5.
        return reward->times >= initPosition && reward->times <= endPosition && !reward->items.empty();
    });
    for (int day = initPosition; day <= endPosition; ++day)
        if (!findBy(rewards, &KXGERewardTemplate::times, day)) rewards.push_back(surprise(day));
    // Surprises were added at the end and have to move to their days. Several rewards of one day
    // stay in their scheduled order.
    std::ranges::stable_sort(rewards, {}, &KXGERewardTemplate::times);
    return rewards;
}

std::vector<KXGEHeroTemplatePtr> KXGETemplatesModel::getHeroTemplatesByTierNum(int tierNum) const {
    return filtered(listOf(_templates.heroTemplates),
                    [&](const auto& hero) { return hero->tier->tier == tierNum; });
}

KXGEEventCampaignTemplatePtr KXGETemplatesModel::getEventTemplateById(std::string_view id) const {
    return _templates.eventsTemplates[id];
}

KXGEEventCampaignTemplatePtr KXGETemplatesModel::getEventTemplateByRankingId(std::string_view id) const {
    return findByRanking(_templates.eventsTemplates, id);
}

KXGEEventPVPTemplatePtr KXGETemplatesModel::getEventPVPTemplateById(std::string_view id) const {
    return _templates.eventspvpTemplates[id];
}

KXGEEventPVPTemplatePtr KXGETemplatesModel::getEventPVPTemplateByRankingId(std::string_view id) const {
    return findByRanking(_templates.eventspvpTemplates, id);
}

std::vector<KXGEEventTemplatePtr> KXGETemplatesModel::getEvents() const {
    std::vector<KXGEEventTemplatePtr> events;
    std::ranges::copy(listOf(_templates.eventsTemplates), std::back_inserter(events));
    std::ranges::copy(listOf(_templates.eventspvpTemplates), std::back_inserter(events));

    const double now = runtime::Clock::now();
    // A missing date is NaN, which compares false with everything and would spoil the sort, so it
    // counts as infinitely late.
    const auto orNever = [](double date) { return std::isnan(date) ? HUGE_VAL : date; };
    std::ranges::stable_sort(events, {}, [&](const KXGEEventTemplatePtr& event) {
        // Running and coming events go first, ended ones last, each group by start and then by
        // end. At time 100, an event from 80 without end comes before one from 120 to 150, and one
        // from 50 to 90 comes last.
        return std::tuple(event->endDate < now, orNever(event->initDate), orNever(event->endDate));
    });
    return events;
}

std::vector<KXGEEventPVPTemplatePtr> KXGETemplatesModel::getEventsPVP() const {
    return listOf(_templates.eventspvpTemplates);
}

std::vector<KXGERankingTemplatePtr> KXGETemplatesModel::getRankings() const {
    return listOf(_templates.rankingsTemplates);
}

KXGEInAppTemplatePtr KXGETemplatesModel::getInAppTemplateBySky(std::string_view sku) const {
    // Only the running platform's products are searched. An unknown sku gives null, and the
    // payment model then goes on with the sku itself.
    return findBy(_templates.inapps, &KXGEInAppTemplate::sku, sku);
}

std::vector<std::string> KXGETemplatesModel::getGemsId() const {
    return mapped(listOf(_templates.gems), &KXGEGemTemplate::id);
}

std::vector<KXGECampaignTemplatePtr> KXGETemplatesModel::getCampaigns() const {
    auto campaigns = listOf(_templates.campaignTemplates);
    // The highest id comes first, whatever the order in the file.
    std::ranges::stable_sort(campaigns, std::ranges::greater(), &KXGECampaignTemplate::id);
    return campaigns;
}

KXGEActTemplatePtr KXGETemplatesModel::getActById(std::string_view campaignId, std::string_view id) const {
    const auto campaign = getCampaignById(campaignId);
    // A missing campaign gives null, which getCampaignChapterById() passes on in turn, so callers
    // need to check only the final result.
    return campaign ? campaign->getActById(id) : nullptr;
}

KXGEChapterTemplatePtr KXGETemplatesModel::getCampaignChapterById(std::string_view campaignId,
                                                                  std::string_view actId,
                                                                  std::string_view id) const {
    const auto act = getActById(campaignId, actId);
    return act ? act->getChapterById(id) : nullptr;
}

KXGEChapterTemplatePtr KXGETemplatesModel::getEventChapterByid(std::string_view eventId,
                                                               std::string_view id) const {
    const auto event = getEventTemplateById(eventId);
    // Unlike the campaign look-up, an unknown event is an error here. An id from the PVP table
    // ends here too, since only campaign events are searched.
    if (!event) throw Error("Buscando capítulo de un evento NO tipo Campaña");
    return event->getChapterById(id);
}

KXGEPackTemplatePtr KXGETemplatesModel::getPackByItemPack(std::string_view itemId) const {
    for (const auto& [id, pack] : _templates.packs)
        for (const auto& part : pack->items)
            if (part->item && part->item->id == itemId) return pack;
    return nullptr;
}

std::vector<KXGESectionPackTemplatePtr>
KXGETemplatesModel::getSectionPacksByType(std::string_view type) const {
    return filtered(_templates.sectionPacks, [&](const auto& section) { return section->type == type; });
}

KXGESectionPackTemplatePtr
KXGETemplatesModel::getSectionPackByPackTemplateId(std::string_view packTemplateId) const {
    // Sections are searched in their display order, so a pack that is in two of them belongs to
    // the earlier one.
    for (const auto& section : _templates.sectionPacks)
        if (findBy(section->packs, &KXGEPackTemplate::id, packTemplateId)) return section;
    return nullptr;
}

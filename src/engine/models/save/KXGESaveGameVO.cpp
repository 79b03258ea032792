/*
 * Answers questions about a loaded save game from its lists. Progress is looked up step by step, a
 * chapter through its act and an act through its campaign, and a missing step gives null, or 0 for
 * the number of wins. Questions about units go to the client data, whose selected team also
 * decides the level.
 */
#include "engine/models/save/KXGESaveGameVO.h"

#include "engine/models/KXGETemplatesModel.h"
#include "engine/registry/KXGEModelContainer.h"

std::vector<KXGERewardsVOPtr> KXGESaveGameVO::getRewardsByType(std::string_view type) const {
    // The wanted type is lower-cased once, in the capture, and each reward's type as it is
    // compared.
    return filtered(rewards, [wanted = lowerCase(type)](const auto& reward) {
        return wanted.empty() || lowerCase(reward->type) == wanted;
    });
}

std::vector<std::string> KXGESaveGameVO::getRewardsIdByType(std::string_view type) const {
    return mapped(getRewardsByType(type), &KXGERewardsVO::id);
}

// Progress is kept by ranking key, so the id must first lead to a template. Without one the answer
// is null, even if the progress is still in the list.
KXGEEventProgressVOPtr KXGESaveGameVO::getEventProgressById(std::string_view eventId) const {
    const auto templates = getModel<KXGETemplatesModel>();
    KXGEEventTemplatePtr event = templates->getEventPVPTemplateById(eventId);
    if (!event) event = templates->getEventTemplateById(eventId);
    return event ? getEventProgressByRankingId(event->ranking) : nullptr;
}

KXGEEventProgressVOPtr KXGESaveGameVO::getEventProgressByRankingId(std::string_view rankingId) const {
    return findBy(events, &KXGEEventProgressVO::rankingKey, rankingId);
}

KXGECampaignDataProgressVOPtr KXGESaveGameVO::getCampaignProgressById(std::string_view campaignId) const {
    return findBy(campaigns, &KXGECampaignDataProgressVO::id, campaignId);
}

KXGEActProgressVOPtr KXGESaveGameVO::getActProgressbyId(std::string_view campaignId,
                                                        std::string_view actId) const {
    const auto campaign = getCampaignProgressById(campaignId);
    return campaign ? campaign->getActProgressByID(actId) : nullptr;
}

KXGEChapterDataProgressVOPtr KXGESaveGameVO::getChapterProgressById(std::string_view campaignId,
                                                                    std::string_view actId,
                                                                    std::string_view chapterId) const {
    const auto act = getActProgressbyId(campaignId, actId);
    return act ? act->getChapterProgressByID(chapterId) : nullptr;
}

int KXGESaveGameVO::getNumCompletedChapter(std::string_view campaignId, std::string_view actId,
                                           std::string_view chapterId) const {
    const auto chapter = getChapterProgressById(campaignId, actId, chapterId);
    return chapter ? chapter->numCompleted : 0;
}

KXGEActTemplatePtr KXGESaveGameVO::getActualActByCampaignId(std::string_view campaignId) const {
    const auto campaign = getCampaignProgressById(campaignId);
    const auto last = campaign ? campaign->getLastActProgress() : nullptr;
    // Without a last act there is nothing to name; an act without chapter progress is itself the
    // one reached. Past this line both chapter lists have a last element.
    if (!last || last->chapters.empty()) return last ? last->act : nullptr;

    // Only the last entries are compared, which relies on the order that readAct gives. Progress
    // up to chapter 3 of 3 leads to the next act, up to 2 of 3 it stays; after the campaign's
    // final act it stays too.
    const bool isDone = last->chapters.back()->chapter == last->act->chapters.back();
    const auto& acts = campaign->campaign->acts;
    const auto next = std::ranges::find(acts, last->act) + 1;
    return isDone && next != acts.end() ? *next : last->act;
}

KXGEChapterTemplatePtr KXGESaveGameVO::getActualChapterByActId(std::string_view actId) const {
    for (const auto& campaign : campaigns) {
        const auto progress = campaign->getActProgressByID(actId);
        if (!progress || progress->act->chapters.empty()) continue;
        const auto& chapters = progress->act->chapters;
        // Progress in 2 of 5 chapters gives index 2, the third one; 5 of 5 are held at 4, the
        // last. The check for an empty list keeps size() - 1 from wrapping.
        return chapters[std::min(progress->chapters.size(), chapters.size() - 1)];
    }
    return nullptr;
}

int KXGESaveGameVO::getCampaignProgression() const {
    int won = 0;
    for (const auto& campaign : campaigns)
        for (const auto& act : campaign->acts)
            for (const auto& chapter : act->chapters)
                won += chapter->numCompleted > 0;
    return won;
}

int KXGESaveGameVO::getEventsProgression() const {
    return static_cast<int>(
        std::ranges::count_if(events, [](const auto& event) { return event->numRivals > 0; }));
}

int KXGESaveGameVO::getItemAmount(std::string_view itemID) const {
    const auto& item = items[itemID];
    return item ? item->numElems : -1;
}

KXGEPacketVOPtr KXGESaveGameVO::getPacketByTemplateId(std::string_view templateId) const {
    return findBy(packets, &KXGEPacketVO::itemTemplateId, templateId);
}

int KXGESaveGameVO::getAvailableSlots() const {
    // 5 slots with 7 units give 0, not -2; the cast keeps the subtraction signed.
    return std::max(0, slots - static_cast<int>(clientData->heroes.size()));
}

KXGEHeroVOPtr KXGESaveGameVO::heroTired() const {
    for (const auto& hero : clientData->getSelectedHeroes())
        if (hero->currentHP() < hero->maxHP()) return hero;
    return nullptr;
}

void KXGESaveGameVO::updateLevel() {
    const auto selected = clientData->getSelectedHeroes();
    int sum = 0;
    for (const auto& hero : selected)
        sum += hero->currentLevel();
    // A whole-number average: levels 3, 4 and 4 make 11 / 3 = 3. An empty team must not reach the
    // division.
    clientData->level = selected.empty() ? 0 : sum / static_cast<int>(selected.size());
}

#pragma once

#include "engine/models/templates/KXGECampaignTemplate.h"

// What a player has done of the campaigns. Only what was won at least once has an entry.

struct KXGEChapterDataProgressVO : Object {
    KXGEChapterTemplatePtr chapter;
    int numCompleted = 0;

    const std::string& id() const { return chapter->id; }
    /// The number of rewards that so many wins have earned.
    int getRewardsEarned() const;
};
using KXGEChapterDataProgressVOPtr = std::shared_ptr<KXGEChapterDataProgressVO>;

struct KXGEActProgressVO : Object {
    KXGEActTemplatePtr act;
    std::vector<KXGEChapterDataProgressVOPtr> chapters; // by their order

    const std::string& id() const { return act->id; }
    KXGEChapterDataProgressVOPtr getChapterProgressByID(std::string_view chapterId) const;
    int getNumCompletedChapter(std::string_view chapterId) const;
    int getMissionAccomplished() const { return static_cast<int>(chapters.size()); }
    int getRewardsEarned() const;
};
using KXGEActProgressVOPtr = std::shared_ptr<KXGEActProgressVO>;

struct KXGECampaignDataProgressVO : Object {
    KXGECampaignTemplatePtr campaign;
    std::vector<KXGEActProgressVOPtr> acts; // by their order: the last is the furthest

    const std::string& id() const { return campaign->id; }
    KXGEActProgressVOPtr getActProgressByID(std::string_view actId) const;
    KXGEActProgressVOPtr getLastActProgress() const { return acts.empty() ? nullptr : acts.back(); }
    /// True when every chapter of the act was won.
    bool getIsCompletedAct(std::string_view actId) const;
};
using KXGECampaignDataProgressVOPtr = std::shared_ptr<KXGECampaignDataProgressVO>;

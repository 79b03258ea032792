/*
 * Describes a mission as data: what opens it, who fights in it, which scenes it shows and what it
 * gives. The methods only read these lists, and scenes are chosen by their result type.
 */
#pragma once

#include "engine/models/templates/KXGEPoweredHeroTemplate.h"
#include "engine/models/templates/KXGERewardTemplate.h"
#include "engine/models/templates/KXGERivalTemplate.h"
#include "engine/models/templates/KXGESceneTemplate.h"

/// What opens a chapter.
struct KXGEUnlockRequisitesTemplate {
    // Keyed by chapter: an entry of 2 asks for two wins of that chapter.
    Dictionary<int> chapters; // how often each must have been won
};

/// A mission.
class KXGEChapterTemplate : public Object {
public:
    std::string id;
    std::string name;
    std::string description;
    int order = 0;
    int difficulty = 0; // the computer player's level, 0 to 4
    int duration = 0;
    bool unlocked = false; // open whatever its requisites
    KXGEUnlockRequisitesTemplate unlockRequisites;
    std::vector<KXGERivalTemplatePtr> rivals;
    std::vector<KXGESceneTemplatePtr> scenes;
    // Each entry has its own number of wins in times, and may hold several items.
    std::vector<KXGERewardTemplatePtr> rewards;
    std::vector<std::string> requiredHeroesTemplateIDs;
    std::vector<std::string> excludedHeroesTemplateIDs;
    std::vector<KXGEPoweredHeroTemplatePtr> poweredHeroes;

    // Counts the entries and not the items in them: one reward with three items counts as 1.
    int numRewards() const { return static_cast<int>(rewards.size()); }
    bool hasScenesByResult(std::string_view resultType) const;
    KXGESceneTemplatePtr getFirstSceneByResult(std::string_view resultType) const;
    std::vector<KXGESceneTemplatePtr> getScenesByResult(std::string_view resultType) const;
};
using KXGEChapterTemplatePtr = std::shared_ptr<KXGEChapterTemplate>;

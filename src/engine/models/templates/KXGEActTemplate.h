/*
 * Describes an act and gives access to the chapters it holds. The lookups work on the chapters
 * list as it stands.
 */
#pragma once

#include "engine/models/templates/KXGEChapterTemplate.h"

/// A part of a campaign: its missions on one map.
class KXGEActTemplate : public Object {
public:
    std::string id;
    std::string name;
    std::string description;
    int order = 0;
    bool unlocked = false;
    // Nothing here sorts the list, so whoever fills it must keep it in order, or the previous and
    // next chapters come out wrong.
    std::vector<KXGEChapterTemplatePtr> chapters; // by their order

    KXGEChapterTemplatePtr getChapterById(std::string_view chapterId) const;
    KXGEChapterTemplatePtr getPreviousChapterByID(std::string_view currentChapterID) const;
    KXGEChapterTemplatePtr getNextChapterByID(std::string_view currentChapterID) const;
    std::vector<std::string> getChapterIds() const { return mapped(chapters, &KXGEChapterTemplate::id); }
    int getTotalRewards() const;
};
using KXGEActTemplatePtr = std::shared_ptr<KXGEActTemplate>;

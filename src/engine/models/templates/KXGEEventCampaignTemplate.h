#pragma once

#include "engine/models/templates/KXGEChapterTemplate.h"
#include "engine/models/templates/KXGEEventTemplate.h"

/// An event with missions of its own.
struct KXGEEventCampaignTemplate : KXGEEventTemplate {
    std::vector<KXGEChapterTemplatePtr> chapters; // by their order

    KXGEChapterTemplatePtr getChapterById(std::string_view chapterId) const {
        return findBy(chapters, &KXGEChapterTemplate::id, chapterId);
    }
};
using KXGEEventCampaignTemplatePtr = std::shared_ptr<KXGEEventCampaignTemplate>;

/*
 * Finds an act's chapters by id or by their place next to another one, and counts their rewards.
 * Previous and next are steps of -1 and 1 in the chapters list; the order field isn't consulted
 * here.
 */
#include "engine/models/templates/KXGEActTemplate.h"

#include "engine/models/templates/Neighbour.h"

KXGEChapterTemplatePtr KXGEActTemplate::getChapterById(std::string_view chapterId) const {
    return findBy(chapters, &KXGEChapterTemplate::id, chapterId);
}

KXGEChapterTemplatePtr KXGEActTemplate::getPreviousChapterByID(std::string_view currentChapterID) const {
    return findNeighbour(chapters, currentChapterID, -1);
}

KXGEChapterTemplatePtr KXGEActTemplate::getNextChapterByID(std::string_view currentChapterID) const {
    return findNeighbour(chapters, currentChapterID, 1);
}

// Chapters with 3 and 2 rewards give 5, and an act without chapters gives 0.
int KXGEActTemplate::getTotalRewards() const {
    int total = 0;
    for (const auto& chapter : chapters)
        total += chapter->numRewards();
    return total;
}

/*
 * Looks up a player's progress by id and counts wins and earned rewards. What has no entry counts
 * as not won.
 */
#include "engine/models/save/KXGECampaignDataProgressVO.h"

// A reward is earned once the wins reach its times: with 3 wins, rewards at 1, 3 and 5 count as 2.
int KXGEChapterDataProgressVO::getRewardsEarned() const {
    const auto isEarned = [&](const auto& reward) { return reward->times <= numCompleted; };
    return static_cast<int>(std::ranges::count_if(chapter->rewards, isEarned));
}

KXGEChapterDataProgressVOPtr KXGEActProgressVO::getChapterProgressByID(std::string_view chapterId) const {
    return findBy(chapters, &KXGEChapterDataProgressVO::id, chapterId);
}

int KXGEActProgressVO::getNumCompletedChapter(std::string_view chapterId) const {
    const auto progress = getChapterProgressByID(chapterId);
    return progress ? progress->numCompleted : 0;
}

int KXGEActProgressVO::getRewardsEarned() const {
    int earned = 0;
    for (const auto& chapter : chapters)
        earned += chapter->getRewardsEarned();
    return earned;
}

KXGEActProgressVOPtr KXGECampaignDataProgressVO::getActProgressByID(std::string_view actId) const {
    return findBy(acts, &KXGEActProgressVO::id, actId);
}

bool KXGECampaignDataProgressVO::getIsCompletedAct(std::string_view actId) const {
    const auto progress = getActProgressByID(actId);
    // The act's own chapters are checked, not the progress entries, so a chapter without an entry
    // makes the act incomplete.
    return progress && std::ranges::all_of(progress->act->chapters, [&](const auto& chapter) {
               return progress->getNumCompletedChapter(chapter->id) > 0;
           });
}

/*
 * Puts a player's progress into one text, in two forms that share a helper and differ only in
 * prefix and separator.
 */
#include "engine/models/stats/KXGEBaseStatHandler.h"

namespace {

std::string furthestChapter(const KXGESaveGameVO& savegame, const std::string& before,
                            const std::string& between) {
    // The last entry counts as the furthest; a missing campaign, act or chapter gives the same
    // answer.
    const auto act = savegame.campaigns.empty() ? nullptr : savegame.campaigns.back()->getLastActProgress();
    if (!act || act->chapters.empty()) return "TUTORIAL";
    return before + act->id() + between + act->chapters.back()->id();
}

}

std::string KXGEBaseStatHandler::getProgessLevel(const KXGESaveGameVO& savegame) {
    return furthestChapter(savegame, "", "_");
}

std::string KXGEBaseStatHandler::getCampaignFullProgress(const KXGESaveGameVO& savegame) {
    return furthestChapter(savegame, "CAMPAIGN:", ":");
}

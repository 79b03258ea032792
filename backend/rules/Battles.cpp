/*
 * Takes the result of a battle and passes it on by its stage type. A new campaign win raises the
 * chapter's count, promises the reward set for that number of wins and then tries the daily
 * reward. A defeat or a repeated result leaves the campaign as it is.
 */
#include "backend/rules/Battles.h"

#include "backend/rules/DailyReward.h"
#include "backend/rules/Versus.h"

namespace backend {
namespace {

void resolveCampaign(World& world, SaveGame& game, const Params& params) {
    const std::string campaign = params.text("campaignKey");
    const std::string act = params.text("actKey");
    const std::string id = params.text("chapterKey");
    const Chapter& chapter = known(world.catalogue.chapters, campaign + "/" + act + "/" + id);
    const bool isWinner = params.whole("isWinner", 0, 1) == 1;
    const std::int64_t winsThatTheClientKnows = params.whole("numCompleted");

    Json& campaigns = game.part("campaign");
    const std::int64_t wins = whole(member(member(member(campaigns, campaign), act), id), "numCompleted");
    // A result with a trade's id comes here once. Of the others, one whose answer got lost may come again.
    const bool wasCounted = params.optionalText("tradeId").empty() && winsThatTheClientKnows < wins;
    // The client knows 2 wins and reports the third, but the answer is lost: it reports again with
    // 2 while 3 are stored, and nothing is counted twice.
    if (!isWinner || wasCounted) return;

    campaigns[campaign][act][id]["numCompleted"] = wins + 1;
    if (const auto reward = chapter.rewards.find(wins + 1); reward != chapter.rewards.end())
        game.promise(
            "campaign",
            {{"stageKey", campaign}, {"actKey", act}, {"chapterKey", id}, {"numCompleted", wins + 1}},
            reward->second);
    // Reached by newly counted wins only, so a repeated result can't earn a daily reward either.
    promiseDailyReward(world, game, params);
}

}

void resolveGame(World& world, SaveGame& game, const Params& params) {
    const std::string stage = params.text("stageType");
    if (stage == "campaign") return resolveCampaign(world, game, params);
    if (stage == "eventspvp") return resolveVersus(world, game, params);
    throw Refusal(code::UNKNOWN_ELEMENT, "unknown stage type");
}

}

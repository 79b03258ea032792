#include "backend/rules/DailyReward.h"

namespace backend {
namespace {

// A day that the schedule leaves out is a surprise.
const Elements& elementsOf(World& world, const std::map<std::int64_t, Elements>& schedule, std::int64_t day) {
    if (const auto found = schedule.find(day); found != schedule.end()) return found->second;
    return std::next(schedule.begin(), world.draw(0, static_cast<std::int64_t>(schedule.size()) - 1))->second;
}

}

void promiseDailyReward(World& world, SaveGame& game, const Params& params) {
    const auto& schedules = world.catalogue.dailyRewards;
    const auto schedule =
        schedules.find(params.has("dailyRewardType") ? params.text("dailyRewardType") : "default");
    if (params.flag("noDailyReward") || schedule == schedules.end() || schedule->second.empty()) return;

    Json& progress = game.part("dailyReward");
    const std::int64_t today = dayOf(world.now());
    const std::int64_t lastDay = dayOf(fromIsoTime(text(progress, "lastDate")));
    if (lastDay == today) return;
    const std::int64_t day = lastDay == today - 1 ? whole(progress, "lastReward") + 1 : 1;

    game.promise("dailyReward", {{"rewardDay", day}}, elementsOf(world, schedule->second, day));
    progress["lastReward"] = day;
    progress["lastDate"] = isoTime(world.now());
    progress["history"].push_back(game.part("rewards").back());
}

}

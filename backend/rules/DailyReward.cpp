#include "backend/rules/DailyReward.h"

namespace backend {
namespace {

constexpr Time LONGEST_BREAK = 48 * 60 * 60; // seconds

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
    const Time last = fromIsoTime(text(progress, "lastDate"));
    const std::int64_t lastDay = dayOf(last);
    // The clock was ahead when the last one was paid. It counts for today, else none would come until then.
    if (lastDay > today) progress["lastDate"] = isoTime(world.now());
    if (lastDay >= today) return;
    // Who plays in the evening far from here may skip one of these days without having left out one of his
    // own.
    const bool goesOn = lastDay == today - 1 || world.now() - last < LONGEST_BREAK;
    const std::int64_t day = goesOn ? whole(progress, "lastReward") + 1 : 1;

    game.promise("dailyReward", {{"rewardDay", day}}, elementsOf(world, schedule->second, day));
    progress["lastReward"] = day;
    progress["lastDate"] = isoTime(world.now());
    progress["history"].push_back(game.part("rewards").back());
}

}

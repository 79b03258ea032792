/*
 * Flattens the nested schedule, generation by generation and day by day, into one list of rewards
 * in the templates.
 */
#include "game/rules/adapters/DailyRewardAdapter.h"

#include "engine/models/adapters/KXGEAdapterUtil.h"
#include "engine/models/adapters/ReadRewards.h"
#include "game/rules/templates/DailyRewardTemplate.h"

void DailyRewardAdapter::initModel(KXGETemplates& templates, const Value& data) const {
    // The loops below only append, so without this a second read would double the rewards.
    templates.dailyRewardsTemplates.clear();
    data["scheduled_rewards"].forEach([&](const std::string& generation, const Value& schedule) {
        schedule.forEach([&](const std::string& day, const Value& items) {
            const auto reward = make<DailyRewardTemplate>();
            reward->generation = generation;
            reward->times = leadingInteger(day);
            // The first argument names the place in the data: generation "vey" and day "3" give
            // "vey/3".
            reward->items = readMember(generation + "/" + day, [&] { return readRewardItems(items); });
            templates.dailyRewardsTemplates.push_back(reward);
        });
    });
}

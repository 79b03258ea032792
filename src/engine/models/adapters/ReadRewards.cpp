/*
 * Reads reward items from lists of elements, either directly or from a named member, and groups
 * them by the number of times needed to earn them.
 */
#include "engine/models/adapters/ReadRewards.h"

#include "engine/models/adapters/KXGEAdapterUtil.h"

std::vector<KXGERewardItemTemplatePtr> readRewardItems(const Value& elements) {
    std::vector<KXGERewardItemTemplatePtr> items;
    forEachElement(elements, [&](const Value& element, const std::string&) {
        const auto item = make<KXGERewardItemTemplate>();
        // The member's name is the kind of reward, and the first name in TYPES that the element
        // has decides: {"hero": "dovan-1", "amount": 1} gives the type "hero" and the amount 1.
        for (const char* kind : KXGERewardItemTemplate::TYPES) {
            if (!element.table() || !element.table()->has(kind)) continue;
            item->itemType = kind;
            item->itemValue = plainName(element[kind]);
            item->amount = leadingInteger(element["amount"]);
            break;
        }
        item->highlights = isTrue(element["highlights"]);
        // An element of no known kind is added too, without type or value set here.
        items.push_back(item);
    });
    return items;
}

std::vector<KXGERewardItemTemplatePtr> readRewardItems(const Value& data, const std::string& member) {
    return readMember(member, [&] { return readRewardItems(data[member]); });
}

std::vector<KXGERewardTemplatePtr> readRewards(const Value& data, const std::string& member) {
    std::vector<KXGERewardTemplatePtr> rewards;
    forEachElement(data, member, [&](const Value& elements, const std::string& times) {
        const auto reward = make<KXGERewardTemplate>();
        reward->times = leadingInteger(times);
        reward->items = readRewardItems(elements);
        rewards.push_back(reward);
    });
    return rewards;
}

/*
 * Turns an event's reward data into the rows of the two tables. The points model makes a row of
 * each tier, with its first reward and whether it is earned; the position model makes one of each
 * range and splits its rewards into a main one and extras. mainReward and secondaryRewards follow
 * the same order, highlighted rewards first and then the kind from mainType, so a change to one
 * has to be matched in the other.
 */
#include "game/screens/ranking/RewardsModel.h"

namespace {

using Rewards = RewardsModel::Rewards;

template <class Tiers>
Rewards allElements(const Tiers& tiers) {
    Rewards all;
    for (const auto& tier : tiers)
        all.insert(all.end(), tier->elems.begin(), tier->elems.end());
    return all;
}

/// The kind that counts most among several rewards.
std::string mainType(const Rewards& rewards) {
    using Template = KXGERewardItemTemplate;
    // The order of this list decides, not that of the rewards: a coin followed by a hero gives
    // HERO_TYPE.
    for (const char* type :
         {Template::HERO_TYPE, Template::PACKET_TYPE, Template::COIN_TYPE, Template::ITEM_TYPE})
        if (findBy(rewards, &Template::itemType, type)) return type;
    return {};
}

KXGERewardItemTemplatePtr mainReward(const Rewards& rewards) {
    // With one reward, neither its highlight nor its kind matters.
    if (rewards.size() == 1) return rewards.front();
    const auto highlighted = findBy(rewards, &KXGERewardItemTemplate::highlights, true);
    return highlighted ? highlighted : findBy(rewards, &KXGERewardItemTemplate::itemType, mainType(rewards));
}

/// Of two neighbours that go, the second stays.
template <class Test>
Rewards without(Rewards rewards, Test goes) {
    for (std::size_t i = 0; i < rewards.size(); ++i)
        if (goes(*rewards[i])) rewards.erase(rewards.begin() + static_cast<std::ptrdiff_t>(i));
    return rewards;
}

Rewards secondaryRewards(const Rewards& rewards) {
    if (rewards.size() < 2) return {};
    const Rewards others = without(rewards, [](const auto& reward) { return reward.highlights; });
    // Fewer left means that something was highlighted; otherwise the main kind goes: of a hero, a
    // coin and an item, the coin and the item remain.
    if (others.size() < rewards.size()) return others;
    return without(rewards,
                   [type = mainType(rewards)](const auto& reward) { return reward.itemType == type; });
}

}

RewardsModel::Rows RewardsPointsModel::getRewardsList() const {
    return mapped(pointsRewards, [this](const KXGEEventPointsRewardsTemplatePtr& tier) {
        const auto row = make<EventRewardRow>();
        row->initPoints = tier->initPoints;
        row->endPoints = tier->endPoints;
        row->rewards = tier->getFirstElem();
        row->obteined = eventProgress && eventProgress->rankingPoints > tier->endPoints;
        return row;
    });
}

Rewards RewardsPointsModel::getAllRewards() const {
    return allElements(pointsRewards);
}

// The keys of eventProgress->rewards are read as the end points of paid tiers. With tiers that end
// at 100, 200 and 300 and the keys 100 and 200, the highest is 200 at index 1, so the result is 2.
int RewardsPointsModel::getPositionIndexInRewardsList() const {
    int lastObteined = 0;
    if (eventProgress)
        for (const auto& [endPoints, reward] : eventProgress->rewards)
            lastObteined = std::max(lastObteined, toInteger(readNumber(endPoints)));
    for (std::size_t i = 0; i < pointsRewards.size(); ++i)
        if (pointsRewards[i]->endPoints == lastObteined) return static_cast<int>(i) + 1;
    return 0;
}

RewardsModel::Rows RewardsPositionModel::getRewardsList() const {
    if (!rankingTemplate) return {};
    return mapped(rankingTemplate->rewards, [](const KXGEEventPositionsRewardsTemplatePtr& range) {
        const auto row = make<EventRewardRow>();
        row->initPoints = range->initPosition;
        row->endPoints = range->endPosition;
        row->rewards = mainReward(range->elems);
        row->extraRewards = secondaryRewards(range->elems);
        return row;
    });
}

Rewards RewardsPositionModel::getAllRewards() const {
    return rankingTemplate ? allElements(rankingTemplate->rewards) : Rewards();
}

int RewardsPositionModel::getPositionIndexInRewardsList() const {
    if (!rankingTemplate) return 0;
    const auto& ranges = rankingTemplate->rewards;
    for (std::size_t i = 0; i < ranges.size(); ++i)
        if (ranges[i]->initPosition < playerPosition && ranges[i]->endPosition < playerPosition)
            return static_cast<int>(i) + 1;
    return 0;
}

/*
 * Translates a reward from the save game into the fields that the list's renderer draws. The
 * constructor looks up the tile's kind, then takes name and textures from RewardItemComponent, and
 * level and tier from the unit's template. setTier comes afterwards, for a points tier of an
 * event.
 */
#include "game/screens/rewards/RewardRowData.h"

#include "game/gui/tiles/RewardItemComponent.h"
#include "game/rules/lookups.h"

namespace {

// By the kinds of the tiles, which have numbers of their own.
const std::map<RewardItemComponent::Type, RewardRowData::ItemType> ROW_KINDS{
    {RewardItemComponent::TYPE_REWARD_COIN, RewardRowData::TYPE_COIN},
    {RewardItemComponent::TYPE_REWARD_QUARZINE, RewardRowData::TYPE_QUARZINE},
    {RewardItemComponent::TYPE_REWARD_CHARACTER, RewardRowData::TYPE_CHARACTER},
    {RewardItemComponent::TYPE_REWARD_STARSHIP, RewardRowData::TYPE_STARSHIP},
    {RewardItemComponent::TYPE_REWARD_ITEM, RewardRowData::TYPE_ITEMS},
    {RewardItemComponent::TYPE_REWARD_PACKET, RewardRowData::TYPE_PACKET},
};

}

RewardRowData::RewardRowData(const KXGERewardItemVO& element)
    : type(element.type), quantity(element.numElems) {
    const auto reward = RewardItemComponent::itemOf(element);
    const auto kind = RewardItemComponent::rewardType(reward->itemType, reward->itemValue);
    // A kind without an entry keeps TYPE_UNKNOWN and has neither title nor textures.
    if (!ROW_KINDS.contains(kind)) return;
    itemType = ROW_KINDS.at(kind);
    const auto look = RewardItemComponent::rewardsInfo(*reward, kind);
    itemTextureName = look.textureName;
    itemIconTextureName = look.quantityIcon;

    title = look.name;
    const auto unit = templates().getHeroTemplateByID(element.key);
    // Level and tier stay at -1, by which the renderer tells amounts from units.
    if (!unit) return;
    heroLevel = unit->tier->initialLevel;
    heroTier = unit->tier->tier;
}

void RewardRowData::setTier(const KXGEEventPointsRewardsTemplate& tier, const std::string& eventName,
                            int points) {
    isFromEvent = true;
    // Moves the reward's name down to the subtitle; a second call would move the event's name
    // there instead.
    subtitle = std::exchange(title, eventName);
    curPoints = points;
    initPoints = tier.initPoints;
    endPoints = nextReward = tier.endPoints;
}

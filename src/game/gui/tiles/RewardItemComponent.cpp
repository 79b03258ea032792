/*
 * Turns a reward from the data files into what a tile shows: texture, name, label and stars.
 * rewardType sorts the reward first, and rewardsInfo then expects that same type, because it
 * decides which templates the id is looked up in. The functions for pictures build on both to find
 * the files that have to be loaded before tiles are drawn. An id without a template leads to empty
 * texts instead of an error.
 */
#include "game/gui/tiles/RewardItemComponent.h"

#include "engine/globals/KXGEGlobalData.h"
#include "engine/utils/KXGEAssetsData.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/util/labelled.h"
#include "game/rules/lookups.h"
#include "localization/Locale.h"

using Names = VXAssetsManager;
using Reward = RewardItemComponent;

namespace {

Reward::Info unitInfo(const std::string& texturePath, const std::string& textureName,
                      const KXGEHeroTemplatePtr& unit, int amount) {
    const std::string name = unit ? unit->shortName : "";
    return {.textureName = textureName,
            .texturePath = texturePath,
            .name = unit ? unit->name : "",
            .label = amount > 1 ? Reward::withAmount(name, amount) : name,
            .tier = unit ? unit->tier->tier : 0};
}

std::string currencyName(const std::string& id) {
    const auto coin = templates().getCoinById(id);
    return coin ? coin->name : "";
}

/// What a pack is called beside its amount.
std::string packWord(const KXGEItemTemplate& item) {
    // The first word found wins, and it serves as the translation key too. The constants have to
    // be in lower case, since they are sought in a lowered name.
    for (const char* word :
         {GlobalConstants::PACK_BASIC, GlobalConstants::PACK_NORMAL, GlobalConstants::PACK_DELUXE})
        if (lowerCase(item.name).find(word) != std::string::npos) return translate(word);
    // A name without any of these words falls back on the description of the store's pack, or on
    // nothing if there is no such pack.
    const auto pack = templates().getPackByItemPack(item.id);
    return pack ? pack->description : "";
}

/// "Vey volunteers: Basic", as the store calls it. The item's own name has no translation.
std::string packName(const KXGEItemTemplate& item) {
    const auto pack = templates().getPackByItemPack(item.id);
    // A section is looked up only through a pack. If either is missing, the general "reward_pack"
    // caption is used.
    const auto section = pack ? templates().getSectionPackByPackTemplateId(pack->id) : nullptr;
    return section ? format(translate("label_and_value"), section->name, packWord(item))
                   : labelled("reward_pack", packWord(item));
}

}

Reward::Type Reward::rewardType(std::string_view itemType, std::string_view itemValue) {
    using Template = KXGERewardItemTemplate;
    // Every coin that isn't "premium" counts as the basic currency.
    if (itemType == Template::COIN_TYPE)
        return itemValue == "premium" ? TYPE_REWARD_COIN : TYPE_REWARD_QUARZINE;
    // Heroes and ships share one item type, so only the ship templates tell them apart. An id
    // unknown there counts as a character.
    if (itemType == Template::HERO_TYPE)
        return templates().getShipTemplateById(itemValue) ? TYPE_REWARD_STARSHIP : TYPE_REWARD_CHARACTER;
    if (itemType == Template::ITEM_TYPE) return TYPE_REWARD_ITEM;
    if (itemType == Template::PACKET_TYPE) return TYPE_REWARD_PACKET;
    return itemType == Template::RANDOM_TYPE ? TYPE_REWARD_SURPRISE : TYPE_REWARD_UNKNOWN;
}

Reward::Info Reward::rewardsInfo(const KXGERewardItemTemplate& rewardItem, Type type) {
    const std::string& id = rewardItem.itemValue;
    const std::string amount = toText(rewardItem.amount);
    // Looked up for every type but used only by items and packets, which both allow for null.
    const auto item = templates().getItemById(id);
    switch (type) {
    case TYPE_REWARD_COIN:
        return {.textureName = Names::TEXTURE_NAME_MISSION_REWARD_COIN,
                .name = currencyName(KXGEGlobalData::PREMIUM_COIN_KEY),
                .label = amount,
                .quantityIcon = Names::TEXTURE_NAME_ICON_COIN_SMALL};
    case TYPE_REWARD_QUARZINE:
        return {.textureName = Names::TEXTURE_NAME_MISSION_REWARD_QUARZINE,
                .name = currencyName(KXGEGlobalData::BASIC_COIN_KEY),
                .label = amount,
                .quantityIcon = Names::TEXTURE_NAME_ICON_QUERZINE_SMALL};
    case TYPE_REWARD_CHARACTER:
        return unitInfo(Names::heroFaceFrontAssetPath(id), Names::heroFaceFrontName(id),
                        templates().getHeroTemplateByID(id), rewardItem.amount);
    case TYPE_REWARD_STARSHIP:
        return unitInfo(Names::shipGameAssetPath(id), Names::shipGameName(id),
                        templates().getShipTemplateById(id), rewardItem.amount);
    case TYPE_REWARD_ITEM: {
        const std::string name = item ? item->name : "";
        // Unlike a unit's, this label has its amount even for one: "Heal kit ×1".
        return {.textureName = Names::itemCompartmentName(id),
                .name = name,
                .label = withAmount(name, rewardItem.amount)};
    }
    case TYPE_REWARD_PACKET: {
        const std::string word = item ? packWord(*item) : "";
        // The word is empty whenever the item is null, so this test also guards the dereference.
        return {.textureName = Names::itemPackName(id),
                .name = word.empty() ? "" : packName(*item),
                .label = withAmount(word, rewardItem.amount)};
    }
    case TYPE_REWARD_SURPRISE:
        return {.textureName = Names::TEXTURE_NAME_REWARD_SURPRISE, .label = translate("surprise")};
    default:
        return {};
    }
}

std::string Reward::withAmount(const std::string& name, int amount) {
    // Without a name there is no label at all, rather than a lone "×3".
    return name.empty() ? "" : name + " ×" + toText(amount);
}

KXGERewardItemTemplatePtr Reward::itemOf(const KXGERewardItemVO& element) {
    const auto item = make<KXGERewardItemTemplate>();
    item->setItemTypeFromVOType(element.type);
    item->itemValue = element.key;
    item->amount = element.numElems;
    return item;
}

std::vector<std::string> Reward::picturePaths(const std::vector<KXGERewardItemTemplatePtr>& rewardItems) {
    std::vector<std::string> paths;
    for (const auto& item : rewardItems) {
        const Type type = rewardType(item->itemType, item->itemValue);
        // rewardsInfo leaves an item's texturePath empty, so its file has to be asked for here.
        // Other types without a path are dropped below.
        const std::string path = type == TYPE_REWARD_ITEM ? Names::itemCompartmentAssetPath(item->itemValue)
                                                          : rewardsInfo(*item, type).texturePath;
        // Two rewards of the same hero give one path, at the place of the first.
        if (!path.empty() && !core::contains(paths, path)) paths.push_back(path);
    }
    return paths;
}

void Reward::enqueuePictures(lattice::AssetManager& assets,
                             const std::vector<KXGERewardItemTemplatePtr>& rewardItems) {
    assets.enqueue(runtime::File("app:/assets/campaign_mission"));
    for (const std::string& path : picturePaths(rewardItems))
        assets.enqueue(KXGEAssetsData::getAssetFirstExistingAbsolutePath(path));
}

/*
 * Translates reward kinds between the game's names and the save game's through one table, read in
 * both directions.
 */
#include "engine/models/templates/KXGERewardTemplate.h"

namespace {

const Dictionary<std::string> SAVEGAME_TYPES{{KXGERewardItemTemplate::COIN_TYPE, "coins"},
                                             {KXGERewardItemTemplate::HERO_TYPE, "heroes"},
                                             {KXGERewardItemTemplate::ITEM_TYPE, "items"},
                                             {KXGERewardItemTemplate::PACKET_TYPE, "packets"}};

}

// Coins are set first, so a name that matches nothing ends as a coin: "heroes" becomes "hero", an
// unknown word "coin".
void KXGERewardItemTemplate::setItemTypeFromVOType(std::string_view type) {
    itemType = COIN_TYPE;
    for (const auto& [kind, savegameType] : SAVEGAME_TYPES)
        if (savegameType == type) itemType = kind;
}

// Kinds outside the table, such as RANDOM_TYPE, come out as "coins".
std::string KXGERewardItemTemplate::getItemVOType() const {
    return SAVEGAME_TYPES.has(itemType) ? SAVEGAME_TYPES[itemType] : "coins";
}

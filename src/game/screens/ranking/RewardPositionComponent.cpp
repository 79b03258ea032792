/*
 * Fills a row of the position table: the range as its heading, then the smaller rewards as amounts
 * with icons. The base's commitData runs first, then drawExtraRewards lays its pieces onto _layer
 * from left to right; the row that starts at position 1 gets a line of text in their place.
 */
#include "game/screens/ranking/RewardPositionComponent.h"

#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/text/textIn.h"
#include "game/gui/util/abbrNumber.h"
#include "localization/Locale.h"
#include "platform/lattice/Image.h"

namespace {

/// What is small enough for an amount with an icon, in the order in which it is shown.
const struct {
    // The texture names look crossed but fit: RewardRowData.h calls the coin kind the premium
    // currency and the quarzine kind the basic one.
    const char *value, *icon;
} EXTRAS[] = {
    {"coins", VXAssetsManager::TEXTURE_NAME_ICON_QUERZINE_SMALL},
    {"premium", VXAssetsManager::TEXTURE_NAME_ICON_COIN_SMALL},
    {GlobalConstants::ITEM_HEAL_HERO_KEY, VXAssetsManager::ICON_HEAL},
    {GlobalConstants::ITEM_HEAL_SHIP_KEY, VXAssetsManager::ICON_REPAIR},
};

}

std::string RewardPositionComponent::heading(const EventRewardRow& row) const {
    // An open range has NaN as its end, which fails the test: 2 and 5 give "2-5", 101 and NaN give
    // "101".
    return toText(row.initPoints) + (row.endPoints > 0 ? "-" + toText(row.endPoints) : "");
}

void RewardPositionComponent::commitData() {
    BaseEventRewardComponent::commitData();
    const auto row = data().object<EventRewardRow>();
    if (row->initPoints != 1) return drawExtraRewards(*row);
    constexpr Rectangle AREA{LEFT, 108, 380, 50};
    _layer->addChild(textIn(AREA, "exo_medium_20_white", translate("second_rewards"), "left", "top"));
}

void RewardPositionComponent::drawExtraRewards(const EventRewardRow& row) {
    constexpr double TOP = 120, GAP = 15;
    double x = LEFT;
    // The outer loop sets the order; a reward whose itemValue isn't in EXTRAS is left out.
    for (const auto& [value, icon] : EXTRAS)
        for (const auto& reward : row.extraRewards) {
            if (reward->itemValue != value) continue;
            const auto amount = addText("exo_medium_26_white", {x, TOP}, abbrNumber(reward->amount));
            const auto picture = make<lattice::Image>(VXAssetsManager::getTextureFromGui(icon));
            picture->setPosition(x + amount->width(), TOP + (amount->height() - picture->height()) / 2);
            _layer->addChild(picture);
            x = picture->x() + picture->width() + GAP;
        }
}

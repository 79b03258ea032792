/*
 * Draws a daily reward in one of two ways. The full one extends the framed tile of RewardComponent
 * with a caption, while the small one builds its own picture and label and uses neither frame nor
 * tick.
 */
#include "game/gui/tiles/DailyRewardItemComponent.h"

#include "engine/text/KXGETextManager.h"
#include "game/gui/util/fit.h"
#include "localization/Locale.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Texture.h"
#include "platform/tween/Tweening.h"

void DailyRewardItemComponent::drawFullComponent() {
    RewardComponent::drawComponent();
    const auto day = KXGETextManager::getTextfield(
        _isTodayReward ? "exo_medium_24_green" : "exo_medium_24_white", "center");
    day->setAutoSize("bothDirections");
    day->setText(translate(_isTodayReward ? "daily_reward_today" : "daily_reward_next"));
    // The negative y puts the caption above the frame, outside the tile's own area.
    day->setPosition((tileWidth() - day->width()) / 2, -28);
    addChild(day);
}

void DailyRewardItemComponent::drawSmallComponent() {
    constexpr double LABEL_ROOM = 104; // before the popup's frame
    const auto picture = make<lattice::Image>(texture(_info.textureName));
    // The longer side becomes SMALL_SIZE: 120 × 90 is halved to 60 × 45 and then centred, 7.5 from
    // the top. Without a texture there is no size to divide by.
    if (picture->texture()) picture->setScale(SMALL_SIZE / std::max(picture->width(), picture->height()));
    picture->setPosition((SMALL_SIZE - picture->width()) / 2, (SMALL_SIZE - picture->height()) / 2);
    picture->setAlpha(0);
    tween::to(picture, 1, {{lattice::ALPHA, 1}});
    addChild(picture);
    const auto label = KXGETextManager::getTextfield("exo_medium_18_white", "center");
    label->setAutoSize("bothDirections");
    label->setText(_info.label);
    fitWidth(label, LABEL_ROOM);
    // A label wider than the picture gets a negative x: at 104 it starts at -22.
    label->setPosition((SMALL_SIZE - label->width()) / 2, SMALL_SIZE);
    addChild(label);
}

/*
 * Heads a reward row with its points and puts an icon right behind the number.
 */
#include "game/screens/ranking/RewardPointsComponent.h"

#include "game/catalogue/VXAssetsManager.h"
#include "platform/lattice/Image.h"

std::string RewardPointsComponent::heading(const EventRewardRow& row) const {
    // With 500 and 900 it shows 900; with 500 and an end of 0 it shows 500.
    return toText(row.endPoints > 0 ? row.endPoints : row.initPoints);
}

void RewardPointsComponent::commitData() {
    // Must run first: it makes the _heading that is measured below and the _layer that takes the
    // icon.
    BaseEventRewardComponent::commitData();
    constexpr double SIZE = 45;
    const auto icon = make<lattice::Image>(VXAssetsManager::getTextureFromGui(VXAssetsManager::ICON_POINTS));
    icon->setSize(SIZE, SIZE);
    icon->setPosition(_heading->x() + _heading->width(), _heading->y() + (_heading->height() - SIZE) / 2);
    _layer->addChild(icon);
}

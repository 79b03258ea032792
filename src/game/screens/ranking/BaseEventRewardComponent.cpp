/*
 * Draws a row in two parts. The size and the dividing line are made once in initialize; what
 * depends on the data sits on _layer, which commitData throws away and builds anew. A subclass
 * supplies the heading, and can add to _layer once the base's commitData has run.
 */
#include "game/screens/ranking/BaseEventRewardComponent.h"

#include "engine/text/KXGETextManager.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/tiles/RewardComponent.h"
#include "game/gui/util/fit.h"
#include "platform/lattice/Image.h"

namespace {

constexpr double ROW_WIDTH = 580, ROW_HEIGHT = 170;
constexpr double CARD_SCALE = 0.7, CARD_RIGHT = 15, GROUND_RIGHT = 3;
constexpr Point HEADING{40, 10}, DESCRIPTION{40, 72};

}

void BaseEventRewardComponent::initialize() {
    ItemRenderer::initialize();
    setSize(ROW_WIDTH, ROW_HEIGHT);
    const auto line = make<lattice::Image>(
        VXAssetsManager::getTextureFromGui(VXAssetsManager::TEXTURE_NAME_BOX_PIXEL_LINE));
    line->setSize(520, 1);
    // 30 stay free on either side, as 30 + 520 + 30 = 580, and the line takes the last unit of the
    // row's height.
    line->setPosition(30, ROW_HEIGHT - 1);
    addChild(line);
}

KXGETextFieldPtr BaseEventRewardComponent::addText(const char* format, Point place, const std::string& text) {
    const auto field = KXGETextManager::getTextfield(format);
    field->setAutoSize("bothDirections");
    field->setText(text);
    field->setPosition(place.x, place.y);
    _layer->addChild(field);
    return field;
}

void BaseEventRewardComponent::commitData() {
    const auto row = data().object<EventRewardRow>();
    // The same renderer can be given another row, and without this the old texts and card would
    // stay under the new ones.
    if (_layer) _layer->dispose();
    _layer = make<lattice::Sprite>();
    addChild(_layer);
    if (row->obteined) {
        const auto ground = make<lattice::Image>(VXAssetsManager::getTextureFromGui("reward_obteined_bg"));
        ground->setX(ROW_WIDTH - ground->width() - GROUND_RIGHT);
        _layer->addChild(ground);
    }
    _heading = addText("exo_semibold_50_white", HEADING, heading(*row));
    if (row->rewards) drawReward(*row);
}

void BaseEventRewardComponent::drawReward(const EventRewardRow& row) {
    const auto card = make<RewardComponent>(_assetManager, row.rewards, row.obteined, row.obteined);
    card->setScale(CARD_SCALE);
    // Position counts with the scaled size: a tile 200 wide takes 0.7 * 200 = 140, so x = 580 - 15
    // - 140 = 425.
    const double x = ROW_WIDTH - CARD_RIGHT - CARD_SCALE * card->tileWidth();
    card->setPosition(x, (ROW_HEIGHT - CARD_SCALE * RewardComponent::HEIGHT) / 2);
    _layer->addChild(card);
    constexpr double GAP = 10;
    // The text may reach up to the gap before the card: with x = 425 that leaves 425 - 10 - 40 =
    // 375.
    fitWidth(addText("exo_semibold_28_white", DESCRIPTION, rewardDescription(*row.rewards)),
             x - GAP - DESCRIPTION.x);
}

std::string BaseEventRewardComponent::rewardDescription(const KXGERewardItemTemplate& reward) {
    using Card = RewardItemComponent;
    const Card::Type type = Card::rewardType(reward.itemType, reward.itemValue);
    const Card::Info info = Card::rewardsInfo(reward, type);
    // A reward with a tier is described by its label alone, without the amount.
    return info.tier > 0 ? info.label : Card::withAmount(info.name, reward.amount);
}

/*
 * Spreads the group over the stage and sets a framed box of fixed size into it. The outer group
 * only serves to place the box.
 */
#include "game/gui/widgets/BoxDetail.h"

#include "game/catalogue/VXAssetsManager.h"
#include "platform/lattice/Scale3Image.h"
#include "utils/LatticeUtils.h"

namespace {

constexpr double TOP_FRONTIER = 172, BOTTOM_FRONTIER = 95; // stay free

}

void BoxDetail::init() {
    LayoutGroup::init();
    const Point stage = LatticeUtils::stageSize().value_or(Point());
    setSize(stage.x, stage.y);
    drawInitialUI();
    updateUI();
}

void BoxDetail::drawInitialUI() {
    _boxContainer->setSize(BOX_DETAIL_WIDTH, BOX_DETAIL_HEIGHT);
    _backgroundImage = make<lattice::Scale3Image>(
        VXAssetsManager::getTextureFromGui(VXAssetsManager::TEXTURE_NAME_BOX_BG), 20, 1);
    _backgroundImage->setSize(BOX_DETAIL_WIDTH, BOX_DETAIL_HEIGHT);
    _boxContainer->addChild(_backgroundImage);
    // The middle between the two frontiers lies (172 - 95) / 2 = 38.5 below the middle of the
    // stage, whatever the stage's height.
    addChild(_boxContainer, {.horizontalCenter = 0, .verticalCenter = (TOP_FRONTIER - BOTTOM_FRONTIER) / 2});
}

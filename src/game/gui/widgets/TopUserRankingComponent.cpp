/*
 * Shows the player's name at the left, and points, icon and rank at fixed distances from the right
 * edge. The labels are made once; updateUI() fills them from the public fields and gives the name
 * whatever width the points leave.
 */
#include "game/gui/widgets/TopUserRankingComponent.h"

#include "engine/text/KXGETextManager.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/util/abbreviated.h"
#include "game/gui/util/fit.h"
#include "localization/Locale.h"
#include "platform/lattice/Image.h"

using Names = VXAssetsManager;

namespace {

constexpr double NAME_LEFT = 15, POINTS_RIGHT = 185, GAP = 15;

}

void TopUserRankingComponent::init() {
    LayoutGroup::init();
    setSize(580, 80);
    drawInitialUI();
}

void TopUserRankingComponent::drawInitialUI() {
    const auto background =
        make<lattice::Image>(Names::getTextureFromGui(Names::RANKING_SELECTED_USER_BACKGROUND));
    addChild(background, {.verticalCenter = 0});
    _name = addLabel("exo_medium_26_blue", {.left = NAME_LEFT, .verticalCenter = 0});
    _points = addLabel("exo_medium_26_white", {.right = POINTS_RIGHT, .verticalCenter = 0});
    const auto icon = make<lattice::Image>(Names::getTextureFromGui(Names::ICON_POINTS));
    icon->setSize(30, 28);
    addChild(icon, {.right = 130, .verticalCenter = 0});
    _position = addLabel("exo_medium_26_white", {.right = 15, .verticalCenter = 0});
}

controls::LabelPtr TopUserRankingComponent::addLabel(const char* format, const controls::Anchors& anchors) {
    const auto label = KXGETextManager::getLabel(format);
    // The named format gives the font and colour; only its size is replaced, in a copy.
    lattice::TextFormat resized = label->renderer()->textFormat();
    resized.size = _fontSize;
    label->renderer()->setTextFormat(resized);
    addChild(label, anchors);
    return label;
}

void TopUserRankingComponent::updateUI() {
    constexpr std::size_t LONGEST_NAME = 20;
    _name->setText(abbreviated(playerName, LONGEST_NAME));
    _points->setText(playerPoints ? format(translate("events_points"), *playerPoints) : "");
    // Must follow the points' text, whose width it uses: of 580, 15 + 185 + 15 are taken, so
    // points 100 wide leave 265 for the name.
    fitWidth(_name, width() - NAME_LEFT - POINTS_RIGHT - GAP - _points->width());
    _position->setText("#" + toText(playerPosition));
    // Unknown points count as 0, so the rank shows only when both points and place are above 0.
    _position->setVisible(playerPoints.value_or(0) > 0 && playerPosition > 0);
}

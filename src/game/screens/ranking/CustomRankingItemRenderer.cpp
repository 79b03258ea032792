/*
 * Shows a ranking row as three text columns over a highlight, and fades it in. The columns are
 * built once in initialize and refilled by commitData, which ends with appear. Whether a row has
 * already faded in is kept in the row's alpha and not in the renderer, so a row that is bound
 * again later is there at once.
 */
#include "game/screens/ranking/CustomRankingItemRenderer.h"

#include "animations/shortcuts.h"
#include "engine/text/KXGETextManager.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/util/abbreviated.h"
#include "game/screens/ranking/RankingModel.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Juggler.h"

namespace {

constexpr double WIDTH = 580, HEIGHT = 40, FRAME = 3;
constexpr std::size_t LONGEST_NAME = 25;

}

void CustomRankingItemRenderer::initialize() {
    ItemRenderer::initialize();
    setSize(WIDTH, HEIGHT);
    _highlight = make<lattice::Image>(
        VXAssetsManager::getTextureFromGui(VXAssetsManager::RANKING_SELECTED_USER_BACKGROUND));
    _highlight->setWidth(WIDTH - 2 * FRAME);
    _highlight->setPosition(FRAME, -5);
    addChild(_highlight);
    // A column reaches from left to right: the points go from 470 to 580 - 40 = 540 and are 70
    // wide.
    const auto addColumn = [this](const char* format, double left, double right, const char* align) {
        const auto text = KXGETextManager::getTextfield(format, align, "center");
        text->setSize(right - left, HEIGHT);
        text->setX(left);
        addChild(text);
        return text;
    };
    _position = addColumn("exo_medium_23_white", POSITION_X, PLAYER_X, "left");
    _player = addColumn("exo_medium_23_blue", PLAYER_X, 470, "left");
    _points = addColumn("exo_medium_23_blue", 470, WIDTH - POINTS_RIGHT, "right");
}

void CustomRankingItemRenderer::commitData() {
    const auto row = data().object<RankingRow>();
    _position->setText(toText(row->pos) + ".");
    _player->setText(abbreviated(row->player, LONGEST_NAME));
    _points->setText(toText(row->points));
    _highlight->setVisible(row->isCurrentUser);
    appear();
}

void CustomRankingItemRenderer::appear() {
    constexpr double SECONDS = 0.4, SECONDS_BETWEEN_ROWS = 0.05;
    const auto row = data().object<RankingRow>();
    // A fade still running for the row shown before would go on changing the alpha that is set
    // next.
    lattice::juggler().removeTweens(this);
    setAlpha(row->alpha);
    // The delay grows with the index: row 4 starts after 4 * 0.05 = 0.2 seconds. The row is marked
    // as shown when its fade is over, not when it starts.
    if (row->alpha < 1)
        fadeAnimation(shared(this), SECONDS, 1,
                      {.delay = index() * SECONDS_BETWEEN_ROWS, .onComplete = [row] { row->alpha = 1; }});
}

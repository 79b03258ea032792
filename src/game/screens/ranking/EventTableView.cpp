/*
 * Builds a table in one anchored box, back to front: the ground, the scrolling list, the column
 * titles, then the line and the shadows, which so lie over the rows. No rows are put in here;
 * _list stays null until drawTable has made it.
 */
#include "game/screens/ranking/EventTableView.h"

#include "engine/text/KXGETextManager.h"
#include "game/gui/widgets/BoxDetail.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Scale3Image.h"

void EventTableView::drawTable(const std::vector<Column>& columns, controls::List::RendererFactory createRow,
                               const controls::VerticalLayout& rows) {
    constexpr double TOP = 236, BOTTOM = 112; // stay free for the player's standing and the button
    constexpr double COLUMNS_TOP = 20, LINE_TOP = 60, ROWS_TOP = LINE_TOP + 2;
    constexpr double WIDTH = BoxDetail::BOX_DETAIL_WIDTH;
    const double room = stageHeight() - TOP - BOTTOM;
    // With a stage 960 high the room is 960 - 236 - 112 = 612. The box fills it up to
    // BOX_DETAIL_HEIGHT, and what is left over is shared equally above and below.
    const double height = std::min<double>(room, BoxDetail::BOX_DETAIL_HEIGHT);
    const auto box = make<controls::LayoutGroup>(controls::AnchorLayout());
    box->setSize(WIDTH, height);
    box->setPosition((stageWidth() - WIDTH) / 2, TOP + (room - height) / 2);
    const auto ground = make<lattice::Scale3Image>(texture(VXAssetsManager::TEXTURE_NAME_BOX_BG), 20, 1);
    ground->setSize(WIDTH, height);
    box->addChild(ground);

    _list = make<controls::List>(std::move(createRow), rows);
    // The rows start at 62 and 2 stay free at the bottom, so a box 600 high has a list of 536.
    _list->setSize(WIDTH, height - ROWS_TOP - 2);
    _list->setHorizontalPolicy(controls::ScrollPolicy::OFF);
    box->addChild(_list, {.top = ROWS_TOP});
    for (const auto& [title, place] : columns) {
        const auto label = KXGETextManager::getLabel("exo_medium_23_white");
        label->setText(title);
        // A copy, because the top is replaced: a column decides its horizontal place, while the
        // titles share one height.
        controls::Anchors anchors = place;
        anchors.top = COLUMNS_TOP;
        box->addChild(label, anchors);
    }
    const auto addPicture = [&](const char* name, const controls::Anchors& place) {
        const auto picture = make<lattice::Image>(texture(name));
        // The shadows lie over the list and would otherwise catch the touches that scroll it.
        picture->setTouchable(false);
        box->addChild(picture, place);
    };
    addPicture(VXAssetsManager::TEXTURE_NAME_BOX_PIXEL_LINE, {.top = LINE_TOP, .horizontalCenter = 0});
    addPicture(VXAssetsManager::TEXTURE_NAME_BOX_SHADOW_TOP, {.top = 0, .horizontalCenter = 0});
    addPicture(VXAssetsManager::TEXTURE_NAME_BOX_SHADOW_BOTTOM, {.bottom = 0, .horizontalCenter = 0});
    addChild(box);
}

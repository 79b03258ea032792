/*
 * Builds a frame with column titles and a scrolling list, first at the box's usual height or less
 * if the stage is low. When the list is created and knows how much is hidden, the frame grows into
 * the room that is left. Each change of height goes through setTableHeight(), which keeps frame,
 * position and list in step.
 */
#include "game/gui/widgets/FramedTable.h"

#include "engine/text/KXGETextManager.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/widgets/BoxDetail.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Scale9Image.h"
#include "utils/LatticeUtils.h"

namespace {

constexpr double COLUMNS_TOP = 20, LINE_TOP = 60, ROWS_TOP = LINE_TOP + 2, BELOW_ROWS = 2;
// Only the part inside a 20 wide border is stretched. At the usual height of 660 the centre keeps
// its 620, so the picture is not stretched vertically.
const Rectangle PICTURE_CENTRE{20, 20, 1, BoxDetail::BOX_DETAIL_HEIGHT - 40};

Point stageSize() {
    return LatticeUtils::stageSize().value_or(Point());
}

}

void FramedTable::init() {
    LayoutGroup::init();
    const auto ground = make<lattice::Scale9Image>(
        VXAssetsManager::getTextureFromGui(VXAssetsManager::TEXTURE_NAME_BOX_BG), PICTURE_CENTRE);
    addChild(ground, {.left = 0, .right = 0, .top = 0, .bottom = 0});

    setTableHeight(std::min<double>(room(), BoxDetail::BOX_DETAIL_HEIGHT));
    list->addEventListener("created", this, &FramedTable::showMoreRows);
    list->setHorizontalPolicy(controls::ScrollPolicy::OFF);
    addChild(list, {.top = ROWS_TOP});
    for (const auto& [title, place] : _columns) {
        const auto label = KXGETextManager::getLabel("exo_medium_23_white");
        label->setText(title);
        controls::Anchors anchors = place;
        // The column decides only the horizontal place; a top of its own is overwritten.
        anchors.top = COLUMNS_TOP;
        addChild(label, anchors);
    }
    const auto addPicture = [&](const char* name, const controls::Anchors& place) {
        const auto picture = make<lattice::Image>(VXAssetsManager::getTextureFromGui(name));
        // These pictures are added after the list and lie over it, so they must let touches
        // through to the rows.
        picture->setTouchable(false);
        addChild(picture, place);
    };
    addPicture(VXAssetsManager::TEXTURE_NAME_BOX_PIXEL_LINE, {.top = LINE_TOP, .horizontalCenter = 0});
    addPicture(VXAssetsManager::TEXTURE_NAME_BOX_SHADOW_TOP, {.top = 0, .horizontalCenter = 0});
    addPicture(VXAssetsManager::TEXTURE_NAME_BOX_SHADOW_BOTTOM, {.bottom = 0, .horizontalCenter = 0});
}

/// What still has to scroll are whole rows, so that none is cut at the end.
void FramedTable::showMoreRows() {
    const double hidden = list->maxVerticalScrollPosition();
    if (hidden <= 0) return;
    const double step = list->scrollStep(), excess = std::max(0.0, hidden - (room() - height()));
    // With 250 hidden, steps of 80 and 130 of free room, the excess is 120. That is rounded up to
    // two rows, 160, so the table grows by 90 and 160 stay hidden. If less than the rounding is
    // hidden, the result is negative and the height stays.
    const double more = hidden - std::ceil(excess / step) * step;
    if (more > 0) setTableHeight(height() + more);
}

void FramedTable::setTableHeight(double height) {
    constexpr double WIDTH = BoxDetail::BOX_DETAIL_WIDTH;
    setSize(WIDTH, height);
    setPosition((stageSize().x - WIDTH) / 2, _top + (room() - height) / 2);
    // The list gets what is left below the titles and line: 660 - 62 - 2 = 596 at the usual
    // height.
    list->setSize(WIDTH, height - ROWS_TOP - BELOW_ROWS);
}

double FramedTable::room() const {
    constexpr double BUTTONS = 112;
    return stageSize().y - _top - BUTTONS;
}

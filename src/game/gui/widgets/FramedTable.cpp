#include "game/gui/widgets/FramedTable.h"

#include "engine/text/KXGETextManager.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/widgets/BoxDetail.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Scale3Image.h"
#include "utils/LatticeUtils.h"

void FramedTable::init() {
    constexpr double BUTTONS = 112, COLUMNS_TOP = 20, LINE_TOP = 60, ROWS_TOP = LINE_TOP + 2;
    constexpr double WIDTH = BoxDetail::BOX_DETAIL_WIDTH;
    LayoutGroup::init();
    const Point stage = LatticeUtils::stageSize().value_or(Point());
    const double room = stage.y - _top - BUTTONS;
    const double height = std::min<double>(room, BoxDetail::BOX_DETAIL_HEIGHT);
    setSize(WIDTH, height);
    setPosition((stage.x - WIDTH) / 2, _top + (room - height) / 2);
    const auto ground = make<lattice::Scale3Image>(
        VXAssetsManager::getTextureFromGui(VXAssetsManager::TEXTURE_NAME_BOX_BG), 20, 1);
    ground->setSize(WIDTH, height);
    addChild(ground);

    list->setSize(WIDTH, height - ROWS_TOP - 2);
    list->setHorizontalPolicy(controls::ScrollPolicy::OFF);
    addChild(list, {.top = ROWS_TOP});
    for (const auto& [title, place] : _columns) {
        const auto label = KXGETextManager::getLabel("exo_medium_23_white");
        label->setText(title);
        controls::Anchors anchors = place;
        anchors.top = COLUMNS_TOP;
        addChild(label, anchors);
    }
    const auto addPicture = [&](const char* name, const controls::Anchors& place) {
        const auto picture = make<lattice::Image>(VXAssetsManager::getTextureFromGui(name));
        picture->setTouchable(false);
        addChild(picture, place);
    };
    addPicture(VXAssetsManager::TEXTURE_NAME_BOX_PIXEL_LINE, {.top = LINE_TOP, .horizontalCenter = 0});
    addPicture(VXAssetsManager::TEXTURE_NAME_BOX_SHADOW_TOP, {.top = 0, .horizontalCenter = 0});
    addPicture(VXAssetsManager::TEXTURE_NAME_BOX_SHADOW_BOTTOM, {.bottom = 0, .horizontalCenter = 0});
}

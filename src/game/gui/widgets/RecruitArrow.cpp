/*
 * Shows a wrapped text in the middle and, if wanted, an arrow at the lower edge that sinks and
 * brightens, then returns, without end.
 */
#include "game/gui/widgets/RecruitArrow.h"

#include "engine/text/KXGETextManager.h"
#include "game/catalogue/VXAssetsManager.h"
#include "platform/lattice/Image.h"
#include "platform/tween/Tweening.h"

void RecruitArrow::init() {
    constexpr double MARGIN = 60, BOB = 20, SECONDS = 1, FAINT = 0.3;
    LayoutGroup::init();
    setTouchable(false);
    const auto text = KXGETextManager::getLabel("exo_light_23_blue", "center");
    text->setWordWrap(true);
    text->setText(_emptyString);
    // Raised by 50 when the arrow needs the room below.
    addChild(text, {.left = MARGIN, .right = MARGIN, .verticalCenter = _showArrow ? -50 : 0});
    if (!_showArrow) return;

    const auto arrow =
        make<lattice::Image>(VXAssetsManager::getTextureFromGui(VXAssetsManager::ARROW_RECRUIT));
    const auto holder = make<controls::LayoutGroup>();
    // The holder is 20 taller than the arrow, so the arrow moves inside it and the anchored holder
    // keeps its place.
    holder->setSize(arrow->width(), arrow->height() + BOB);
    holder->addChild(arrow);
    addChild(holder, {.bottom = 10, .horizontalCenter = 0});
    arrow->setAlpha(FAINT);
    tween::to(arrow, SECONDS, {{lattice::Y, BOB}, {lattice::ALPHA, 1}},
              {.ease = "cubicIn", .runs = 0, .alternate = true});
}

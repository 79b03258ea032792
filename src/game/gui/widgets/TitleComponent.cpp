/*
 * Builds an optional icon beside two centred lines of text and keeps the labels, so that
 * updateUI() can fill them again later. That needs the labels from init(), so it can't be called
 * earlier.
 */
#include "game/gui/widgets/TitleComponent.h"

#include "engine/text/KXGETextManager.h"

using namespace controls;

namespace {

constexpr double TITLE_WIDTH = 640, LINE_GAP = 3, ICON_GAP = 12;

}

void TitleComponent::init() {
    LayoutGroup::init();
    setLayout(AnchorLayout());
    setWidth(TITLE_WIDTH);
    setTouchable(false);
    const auto row = make<LayoutGroup>(HorizontalLayout{.gap = ICON_GAP, .verticalAlign = Align::CENTER});
    // Without a texture nothing is added to the row, so no gap remains and the lines alone are
    // centred.
    if (_iconTexture) {
        const auto icon = make<ImageLoader>();
        icon->setSource(_iconTexture);
        row->addChild(icon);
    }
    const auto lines = make<LayoutGroup>(VerticalLayout{.gap = LINE_GAP, .horizontalAlign = Align::CENTER});
    _titleLabel = KXGETextManager::getLabel("exo_semibold_30", "center");
    _subtitleLabel = KXGETextManager::getLabel("exo_medium_26_white", "center");
    lines->addChild(_titleLabel);
    lines->addChild(_subtitleLabel);
    row->addChild(lines);
    addChild(row, {.horizontalCenter = 0, .verticalCenter = 0});
    updateUI();
}

void TitleComponent::updateUI() {
    _titleLabel->setText(title);
    _subtitleLabel->setText(_subtitle);
}

/*
 * Lays the pages' names out in a strip and slides them as the pages scroll. Each name has a
 * resting place for its distance from the current page, and during a scroll it stands between two
 * of them. The strip is clipped at both sides, where shadows are laid over it.
 */
#include "game/base/navigator/SubsContainer.h"

#include "engine/text/KXGETextManager.h"
#include "game/catalogue/VXAssetsManager.h"
#include "platform/lattice/Image.h"

namespace {

constexpr double TEXT_SHADOW_OVERLAPPING = 54; // what is seen of a neighbour
constexpr double SHADOW_MARGIN = 38;
constexpr double LINE_HEIGHT = 34.6; // Asian letters are lower, and stand in its middle

}

void SubsContainer::init() {
    Sprite::init();
    const auto names = make<Sprite>();
    addChild(names);
    for (const std::string& subtitle : _subtitles) {
        const auto text = KXGETextManager::getTextfield("exo_medium_26_white", "left", "center");
        text->setAutoSize("horizontal");
        text->setHeight(LINE_HEIGHT);
        text->setText(subtitle);
        _texts.push_back(text);
        names->addChild(text);
    }
    onScrollChanged(0);
    names->setClipRect(
        Rectangle{TEXT_SHADOW_OVERLAPPING, 0, _stageWidth - 2 * TEXT_SHADOW_OVERLAPPING, LINE_HEIGHT});
    const auto left = make<lattice::Image>(VXAssetsManager::getTextureFromGui("shadow_slide_left"));
    left->setX(SHADOW_MARGIN);
    addChild(left);
    const auto right = make<lattice::Image>(VXAssetsManager::getTextureFromGui("shadow_slide_right"));
    right->setX(_stageWidth - SHADOW_MARGIN - right->width());
    addChild(right);
    setVisible(
        std::ranges::any_of(_subtitles, [](const std::string& subtitle) { return !subtitle.empty(); }));
}

void SubsContainer::onScrollChanged(double horizontalScrollPosition) {
    if (_texts.empty()) return;
    // A scroll beyond the first or the last page is held at that page. On a stage 640 wide, a
    // scroll of 800 gives 1.25: page 1, with a share of 0.25 on the way to page 2.
    const double position =
        std::clamp(horizontalScrollPosition / _stageWidth, 0.0, static_cast<double>(_texts.size() - 1));
    const int page = static_cast<int>(position);
    const double share = position - page;
    for (int i = 0; i < static_cast<int>(_texts.size()); ++i) {
        const double from = restingPlace(*_texts[i], i - page);
        const double to = restingPlace(*_texts[i], i - page - 1);
        _texts[i]->setX(std::round(from + (to - from) * share));
    }
}

double SubsContainer::restingPlace(lattice::DisplayObject& text, int page) const {
    // Puts the right edge of the left neighbour at 108. As the clip begins at 54, its last 54
    // pixels are seen. The right neighbour starts 108 before the stage's end and shows its first
    // 54 in the same way.
    const double left = 2 * TEXT_SHADOW_OVERLAPPING - text.width();
    if (page == 0) return (_stageWidth - text.width()) / 2;
    if (page < 0) return left + (page + 1) * _stageWidth;
    return page == 1 ? _stageWidth - 2 * TEXT_SHADOW_OVERLAPPING : _stageWidth;
}

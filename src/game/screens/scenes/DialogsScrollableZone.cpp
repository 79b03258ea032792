/*
 * Shows the lines of one zone in the order in which they were added. _lastShown is the index of
 * the last line shown, -1 before the first, and both next() and showAll() move it on. _isLit
 * records that the zone has been brightened, which counts as a step of its own only where there
 * are no lines.
 */
#include "game/screens/scenes/DialogsScrollableZone.h"

#include "animations/shortcuts.h"
#include "platform/lattice/Juggler.h"
#include "utils/LatticeUtils.h"

using controls::Align;

namespace {

constexpr double DIM = 0.15, FADE_SECONDS = 0.45, SCROLL_SECONDS = 0.75;
constexpr double HURRY_SECONDS = 0.1; // for each line when all come at once

}

DialogsScrollableZone::DialogsScrollableZone(int positions, int positionHeight, double roomBelow)
    : ScrollContainer(controls::VerticalLayout{
          .paddingBottom = roomBelow, .horizontalAlign = Align::CENTER, .verticalAlign = Align::CENTER}),
      _positions(positions), _positionHeight(positionHeight) {}

void DialogsScrollableZone::init() {
    ScrollContainer::init();
    setHorizontalPolicy(controls::ScrollPolicy::OFF);
    setAlpha(DIM);
}

void DialogsScrollableZone::setBackground(const lattice::DisplayObjectPtr& picture) {
    // Stages up to 1136 enlarge what was drawn for one of 960. Higher ones would lose too much of its sides:
    // they see more above and below.
    constexpr double DRAWN_FOR = 960, ENLARGED_UP_TO = 1136;
    const double stageHeight = LatticeUtils::stageSize().value_or(Point()).y;
    picture->setBlendMode(lattice::BlendMode::NONE);
    // The second value makes the picture at least as high as the zone: 480 high in a zone of 600,
    // it needs 1.25. Its unscaled height is read here; the centring below needs the scaled size.
    picture->setScale(
        std::max(std::min(stageHeight, ENLARGED_UP_TO) / DRAWN_FOR, height() / picture->height()));
    picture->setPosition((width() - picture->width()) / 2, (height() - picture->height()) / 2);
    const auto skin = make<controls::LayoutGroup>(); // takes the zone's size and leaves the picture its own
    skin->addChild(picture);
    setBackgroundSkin(skin);
}

void DialogsScrollableZone::addDialog(const std::shared_ptr<BaseDialogueComponent>& dialog) {
    // Each line gets the same height, on which scrollPositionOf() relies.
    dialog->setSize(LatticeUtils::stageSize().value_or(Point()).x, _positionHeight);
    dialog->setVisible(false);
    addChild(dialog);
    _dialogs.push_back(dialog);
}

double DialogsScrollableZone::scrollPositionOf(int line) const {
    return std::max(line + 1 - _positions, 0) * _positionHeight;
}

void DialogsScrollableZone::next(Callback<> onComplete) {
    if (!_isLit) fadeAnimation(shared(this), FADE_SECONDS, 1, {.transition = "linear"});
    _isLit = true;
    if (!hasNextLine()) return onComplete();
    const int index = ++_lastShown;
    const double position = scrollPositionOf(index);
    if (position > 0) scrollTo({0, position}, SCROLL_SECONDS);
    // Where the zone has to scroll, the line waits until its place has come into view.
    _dialogs[index]->show(position > 0 ? SCROLL_SECONDS : 0, std::move(onComplete));
}

void DialogsScrollableZone::showAll() {
    // A fade from next() that is still running would go on changing the alpha set below.
    lattice::juggler().removeTweens(this);
    setAlpha(1);
    _isLit = true;
    if (!hasNextLine()) return;
    while (hasNextLine())
        _dialogs[++_lastShown]->show(0, {}, HURRY_SECONDS);
    scrollTo({0, maxVerticalScrollPosition()}, SCROLL_SECONDS);
}

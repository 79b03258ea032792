/*
 * Draws a score bar that fills from its middle, green to the right and red to the left. init lays
 * down the parts once, from back to front, and scales each side by its own maximum and threshold.
 * setCurrentValue then only resizes the two fills that init has made, so init has to run first.
 */
#include "game/battle/diplomacy/DiplomacyProgressBar.h"

#include "platform/lattice/Image.h"
#include "platform/lattice/Juggler.h"
#include "platform/lattice/Tween.h"

namespace {

constexpr double CENTRE = DiplomacyProgressBar::PROGRESS_BAR_WIDTH / 2, MARGIN = 4;
constexpr double MAX_WIDTH = 266, LEAST_WIDTH = 1; // of one side
constexpr double SECONDS = 0.25;

// Whole pixels, at most one full side: 30 of 100 gives floor(79.8) = 79 and 150 of 100 gives 266.
// Zero or less gives 0.
double widthOf(int value, int maximum) {
    return value > 0 ? std::floor(MAX_WIDTH * std::min(double(value) / maximum, 1.0)) : 0;
}

/// Where the line stands, from the middle.
double distanceOf(const DiplomacyProgressBar::Side& side) {
    return MAX_WIDTH * side.threshold / side.maximum;
}

}

void DiplomacyProgressBar::init() {
    Sprite::init();
    setTouchable(false);
    const auto background = picture("bar_empty");
    background->setSize(PROGRESS_BAR_WIDTH, PROGRESS_BAR_HEIGHT);
    addChild(background);
    drawWinSide();
    drawLoseSide();
    const auto middle = picture("line");
    add(middle, CENTRE - middle->width() / 2);
}

void DiplomacyProgressBar::drawWinSide() {
    const double start = CENTRE + MARGIN, line = start + distanceOf(_win);
    // With a threshold of 50 in 100 the line stands at 282 + 133 = 415 and this strip fills the
    // 132 beyond it. The fill comes later and so covers the strip once the score passes the line.
    add(strip("bar_green_win", 1, MAX_WIDTH - distanceOf(_win) - 1), line);
    add(_green = strip("bar_green", 1, LEAST_WIDTH), start);
    add(picture("line_win"), line);
}

void DiplomacyProgressBar::drawLoseSide() {
    const double end = CENTRE - MARGIN, line = end - 1 - distanceOf(_lose);
    const double width = MAX_WIDTH - distanceOf(_lose) - 1;
    add(strip("bar_red_win", 23, width), line - width);
    add(_red = strip("bar_red", 15, LEAST_WIDTH), end - LEAST_WIDTH);
    add(picture("line_lose"), line);
}

void DiplomacyProgressBar::add(const lattice::DisplayObjectPtr& part, double x) {
    part->setPosition(x, (PROGRESS_BAR_HEIGHT - part->height()) / 2);
    addChild(part);
}

std::shared_ptr<lattice::Scale3Image> DiplomacyProgressBar::strip(const char* texture, double firstCap,
                                                                  double width) const {
    const auto image = make<lattice::Scale3Image>(_assetManager->getTexture(texture), firstCap, 1);
    image->setWidth(width);
    return image;
}

lattice::DisplayObjectPtr DiplomacyProgressBar::picture(const char* texture) const {
    return make<lattice::Image>(_assetManager->getTexture(texture));
}

void DiplomacyProgressBar::setCurrentValue(int score) {
    const auto grow = [](const std::shared_ptr<lattice::Scale3Image>& fill, double width) {
        // A tween still running towards the last score would pull the width against the new one.
        lattice::juggler().removeTweens(fill.get());
        const auto growth = make<lattice::Tween>(fill, SECONDS);
        growth->animate(lattice::WIDTH, width);
        lattice::juggler().add(growth);
        return growth;
    };
    // Both sides move on each call, so the side that is behind shrinks to 0 when the lead changes.
    grow(_green, widthOf(score, _win.maximum));
    // The red fill is placed by its left edge. x has to follow the width at every step to keep the
    // right edge at 274.
    grow(_red, widthOf(-score, _lose.maximum))->onUpdate = [red = _red.get()] {
        red->setX(CENTRE - MARGIN - red->width());
    };
}

/*
 * Draws a bar with a label on top and brings both in line with the public fields. init() builds
 * the children once and then calls updateUI(), which copies the limits and the colour and leaves
 * value and text to fakeUpdateUI(). Since the children don't exist before init(), nothing may
 * update the bar earlier.
 */
#include "game/gui/bars/BarComponent.h"

#include "engine/text/KXGETextManager.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/util/fit.h"

using Names = VXAssetsManager;

BarSkin BarSkin::heal() {
    return {Names::getTextureFromGui(Names::BAR_HEAL_EMPTY), Names::getTextureFromGui(Names::BAR_HEAL_FULL)};
}

BarSkin BarSkin::blue() {
    return {Names::getTextureFromGui(Names::BAR_BLUE_EMPTY), Names::getTextureFromGui(Names::BAR_BLUE_FULL)};
}

BarSkin BarSkin::time() {
    return {Names::getTextureFromGui(Names::BAR_BLUE_EMPTY), Names::getTextureFromGui(Names::BAR_TIME_FULL)};
}

BarComponent::BarComponent(double minimumValue, double maximumValue, double barValue, double width,
                           double height, BarSkin skin)
    : LayoutGroup(controls::AnchorLayout()), minimum(minimumValue), maximun(maximumValue), value(barValue),
      _barWidth(width), _barHeight(height), _skin(std::move(skin)) {}

void BarComponent::init() {
    LayoutGroup::init();
    drawInitialUI();
    updateUI();
}

void BarComponent::drawInitialUI() {
    _bar = make<CustomProgressBar>(_barWidth, _barHeight);
    _bar->setTextureBackground(_skin.background, _skin.rectangleNine);
    _bar->setTextureFill(_skin.fill, _skin.rectangleNine);
    // Added before the label, so the text lies over the bar.
    addChild(_bar, {.horizontalCenter = 0, .verticalCenter = 0});
    _barText = KXGETextManager::getLabel("exo_medium_20_white");
    _barText->renderer()->setNativeFilters({{.color = 0x001E3A}}); // the fills are as light as the letters
    addChild(_barText, {.horizontalCenter = 0, .verticalCenter = 0});
}

void BarComponent::updateUI() {
    _bar->setMinimum(minimum);
    _bar->setMaximum(maximun);
    // The format is changed and set again as a whole, which keeps the label's font and size.
    lattice::TextFormat format = _barText->renderer()->textFormat();
    format.color = textColor;
    _barText->renderer()->setTextFormat(format);
    fakeUpdateUI(value, customText.value_or(toText(value)));
}

void BarComponent::fakeUpdateUI(double fakeValue, const std::string& fakeText, bool onlyText) {
    constexpr double MARGIN = 8;
    _barText->setText(fakeText);
    // Leaves 8 free on either side: a bar 218 wide has 202 for its text.
    fitWidth(_barText, _barWidth - 2 * MARGIN);
    if (onlyText) return;
    _bar->setValue(fakeValue);
    // Without a fill texture there is no skin to hide. The test is against 0, not against the
    // minimum.
    if (_bar->fillSkin()) _bar->fillSkin()->setVisible(fakeValue > 0);
}

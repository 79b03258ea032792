/*
 * Builds one hero's group: a button and beside it a column of bars, one for each of the hero's
 * powers. init() creates the bars in the order of those powers, and updateEnergy() later pairs bar
 * i with power i, so the list must keep its order and length in between. A tap on the button
 * leaves as this view's own "triggered" event.
 */
#include "game/battle/mockups/MockupPowerView.h"

#include "game/catalogue/AssetPaths.h"

void MockupPowerView::init() {
    constexpr double BAR_X = 60, BAR_Y = 14, BAR_STEP = 20, MIDDLE = 40;
    MockupBasePowerView::init();
    for (const auto& power : _hero->powers) {
        const auto ground = _assets.getTexture("bar_empty");
        const auto bar = make<CustomProgressBar>(ground->width(), ground->height());
        bar->setTextureBackground(ground);
        const auto fill = _assets.getTexture("bar_" + power->type());
        // A type without a "bar_" picture falls back to its "square_" one.
        bar->setTextureFill(fill ? fill : _assets.getTexture("square_" + power->type())); // orange
        bar->setMaximum(power->energyCost());
        // The new bar isn't in _bars yet, so the first lies at y 14, the second at 34 and the
        // third at 54.
        bar->setPosition(BAR_X, BAR_Y + BAR_STEP * double(_bars.size()));
        addChild(bar);
        _bars.push_back(bar);
    }
    _button = make<lattice::Button>(_assets.getTexture(AssetPaths::heroGamePowerName(_hero->templateID())));
    _button->centerPivot();
    _button->setPosition(MIDDLE, MIDDLE);
    _button->addEventListener("triggered", this, [this] { dispatchEvent("triggered"); });
    addChild(_button);
}

void MockupPowerView::updateEnergy(const Dictionary<int>& energy) {
    const auto isCharged = [&](const KXGEPowerVOPtr& power) {
        return energy[power->type()] >= power->energyCost();
    };
    // One charged power is enough to keep the highlight.
    if (std::ranges::none_of(_hero->powers, isCharged)) stopHighlightObject(_button);
    for (std::size_t i = 0; i < _bars.size(); ++i)
        updateProgressBar(_button, *_bars[i], energy[_hero->powers[i]->type()],
                          _hero->powers[i]->energyCost());
}

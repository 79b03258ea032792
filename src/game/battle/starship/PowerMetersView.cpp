/*
 * Lines up a meter for each of the ship's powers above level 0 and hands it the energy that the
 * game holds for its type. The row is built once in init, so a power gained later gets no meter.
 * From then on updateUI refreshes the whole row, while updatePower resets a single meter after its
 * launch.
 */
#include "game/battle/starship/PowerMetersView.h"

#include "platform/lattice/Image.h"

namespace {

constexpr double POWERMETERS_RIGHT_MARGIN = 20;

}

void PowerMetersView::init() {
    Sprite::init();
    const auto powers = filtered(_ship->powers, [](const KXGEPowerVOPtr& power) { return power->level > 0; });
    if (powers.empty()) return;
    const auto background =
        make<lattice::Image>(_assetManager->getTexture("bg_power" + std::to_string(powers.size())));
    addChild(background);
    // The row ends 20 before the right edge of the background: three meters start at its width -
    // 20 - 312.
    double x = background->width() - POWERMETERS_RIGHT_MARGIN -
               double(powers.size()) * PowerMeterProgressBar::FULL_WIDTH;
    for (const KXGEPowerVOPtr& power : powers) {
        const auto meter = make<PowerMeterProgressBar>(_assetManager, _ship, power);
        meter->setPosition(x, (background->height() - PowerMeterProgressBar::FULL_HEIGHT) / 2);
        addChild(meter);
        _meters.set(power->templateID(), meter);
        x += PowerMeterProgressBar::FULL_WIDTH;
    }
}

PowerMeterProgressBarPtr PowerMetersView::getPowerByPowerType(std::string_view gem) const {
    // Meters are stored by template id, so a type has to be searched for; the first match wins.
    for (const auto& [id, meter] : _meters)
        if (meter->powerType() == gem) return meter;
    return nullptr;
}

void PowerMetersView::updateUI() {
    for (const auto& [id, meter] : _meters)
        updateMeter(*meter);
}

void PowerMetersView::updatePower(std::string_view templateId) {
    const auto meter = getPowerById(templateId);
    if (!meter || !meter->highlighted()) return;
    // Told as soon as it is launched, when it may still wait for its targets, and again once it has acted.
    if (meter->isChargedWith(_game->userEnergy[meter->powerType()])) return;
    // Reached only when the energy has changed or no longer pays for the power.
    meter->stopHighlight();
    updateMeter(*meter);
}

void PowerMetersView::setMetersTouchable(bool touchable) {
    for (const auto& [id, meter] : _meters)
        meter->setTouchable(touchable);
}

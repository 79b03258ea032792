#pragma once

#include "engine/match/HeroPowerDAO.h"
#include "engine/utils/KXGECustomAssetManager.h"
#include "game/battle/mockups/MockupBasePowerView.h"

/// A button that fills with the power's energy. Event: "triggered".
class MockupStarshipPowerView : public MockupBasePowerView {
public:
    MockupStarshipPowerView(KXGEPowerVOPtr power, const KXGECustomAssetManager& assets)
        : _power(std::move(power)), _assets(assets) {}

    /// By gem.
    void updateEnergy(const Dictionary<int>& energy);

protected:
    void init() override;

private:
    KXGEPowerVOPtr _power;
    const KXGECustomAssetManager& _assets; // of the screen that holds this
    std::shared_ptr<CustomProgressBar> _bar;
};

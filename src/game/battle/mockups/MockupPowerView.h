#pragma once

#include "engine/models/vos/KXGEHeroVO.h"
#include "engine/utils/KXGECustomAssetManager.h"
#include "game/battle/mockups/MockupBasePowerView.h"
#include "platform/lattice/Button.h"

/// A hero's button with a bar for each power. Event: "triggered".
class MockupPowerView : public MockupBasePowerView {
public:
    static constexpr double WIDTH = 140;

    MockupPowerView(KXGEHeroVOPtr hero, const KXGECustomAssetManager& assets)
        : _hero(std::move(hero)), _assets(assets) {}

    /// By gem.
    void updateEnergy(const Dictionary<int>& energy);

protected:
    void init() override;

private:
    KXGEHeroVOPtr _hero;
    const KXGECustomAssetManager& _assets; // of the screen that holds this
    std::shared_ptr<lattice::Button> _button;
    std::vector<std::shared_ptr<CustomProgressBar>> _bars; // by power
};

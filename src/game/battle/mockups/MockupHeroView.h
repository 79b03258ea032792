#pragma once

#include "engine/match/KXEGHeroEffectApplied.h"
#include "engine/text/KXGETextField.h"
#include "engine/utils/KXGECustomAssetManager.h"
#include "game/gui/bars/CustomProgressBar.h"

/// A hero as a flat card: health, and the body in one of two poses.
class MockupHeroView : public lattice::Sprite {
public:
    static constexpr double WIDTH = 116;

    MockupHeroView(KXGEHeroVOPtr hero, const KXGECustomAssetManager& assets)
        : _hero(std::move(hero)), _assets(assets) {}

    const KXGEHeroVOPtr& hero() const { return _hero; }
    void updateUI();
    void setAttacking(bool isAttacking);
    void showAttack(int hpVariation);

protected:
    void init() override;

private:
    KXGEHeroVOPtr _hero;
    const KXGECustomAssetManager& _assets; // of the screen that holds this
    std::shared_ptr<CustomProgressBar> _life;
    KXGETextFieldPtr _points;
    lattice::ImagePtr _body;
};

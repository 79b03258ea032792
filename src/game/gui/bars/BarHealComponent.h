#pragma once

#include "engine/models/vos/KXGEHeroVO.h"
#include "game/gui/bars/BarComponent.h"
#include "platform/tween/Tweening.h"

/// A unit's health, which can count up or down to another value.
class BarHealComponent : public BarComponent {
public:
    /// Without a unit the caller sets the values.
    explicit BarHealComponent(const KXGEHeroVOPtr& heroVO, double width = 218, double height = 32,
                              BarSkin skin = BarSkin::heal());

    /// "120/300"
    void showHealth(int health, int maxHealth);
    /// Shows the way to a value. Set the value itself afterwards.
    void animateToValue(double target, double maxValue, bool onlyText = false, Callback<> complete = {});

private:
    tween::AnimationPtr _counting;
};

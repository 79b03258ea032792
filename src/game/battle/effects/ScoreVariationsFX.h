#pragma once

#include "engine/text/KXGETextField.h"
#include "platform/lattice/Sprite.h"

/// Numbers that rise and fade: what a ship's hull or shield gains or loses, and what a token is worth.
class ScoreVariationsFX : public lattice::Sprite {
public:
    /// Moves the place where numbers start.
    void setOffsetY(double offset) { _offsetY = offset; }

    void showHPVariation(int variation);
    void showShieldVariation(int variation, Callback<> onComplete = {});
    /// Over a gem; then the object is gone.
    void showGemScore(int value, bool isDefensive, Point position, Callback<> onComplete = {});

protected:
    void init() override;

private:
    KXGETextFieldPtr createField(const char* format);
    void rise(const KXGETextFieldPtr& field, double seconds, Callback<> onComplete);

    KXGETextFieldPtr _hpField, _shieldField;
    double _offsetY = 0;
};

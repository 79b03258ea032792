#pragma once

#include "engine/match/KXGECounterModifier.h"

/// The countdown that a power puts on a gem: a badge with the turns left, and a flash at its end.
class CounterModifier : public KXGECounterModifier {
public:
    CounterModifier() { textFormatID = "exo_extrabold_26"; }

    std::string gemID; // the label of the gem on which it was put

    lattice::DisplayObjectPtr
    createModifierDisplayObject(const std::shared_ptr<lattice::AssetManager>& assets) override;
    /// True once, for the call that ends it. The gem counts as busy until the token is taken off.
    bool updateModifier(int turn) override;

private:
    /// Outlives the token, which is taken off the gem as soon as its power acts.
    void playGlow();

    std::shared_ptr<lattice::AssetManager> _assets;
    lattice::ImagePtr _counterBgImage;
};

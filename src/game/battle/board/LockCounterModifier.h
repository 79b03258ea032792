#pragma once

#include "engine/match/KXGECounterModifier.h"

/// Keeps a new line gem quiet until its side's next turn. It ends silently: nothing is due then.
class LockCounterModifier : public KXGECounterModifier {
public:
    lattice::DisplayObjectPtr
    createModifierDisplayObject(const std::shared_ptr<lattice::AssetManager>& assets) override {
        _modifierDisplayObject = make<lattice::Image>(assets->getTexture("locked"));
        _modifierDisplayObject->centerPivot();
        return _modifierDisplayObject;
    }
    bool updateModifier(int turn) override {
        KXGECounterModifier::updateModifier(turn);
        return false;
    }
};

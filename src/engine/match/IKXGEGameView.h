#pragma once

#include "engine/match/KXGEAttackVO.h"
#include "engine/match/KXGEEngine.h"

/// What a match needs of the screen that shows it.
class IKXGEGameView {
public:
    virtual ~IKXGEGameView() = default;

    /// The board. Its events have to bubble up to the view.
    virtual const std::shared_ptr<KXGEEngine>& kxEngine() const = 0;
    virtual void resolveAttack(const KXGEAttackVO& attack) = 0;
    virtual void updateTeamsEnergy(const Dictionary<int>& userEnergy, const Dictionary<int>& rivalEnergy) = 0;
};

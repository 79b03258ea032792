#pragma once

#include "engine/match/KXGEEffectResponse.h"
#include "engine/match/KXGEEngine.h"
#include "engine/utils/TimelineAssetsManager.h"

/// Shows over the board what an effect is about to do to it. A battle's view sets the fields and adds it; it
/// plays, calls back once and is gone.
class BaseAnimEffect : public lattice::Sprite {
public:
    AssetManagerPtr assetManager;
    std::shared_ptr<TimelineAssetsManager> timelineManager;
    std::shared_ptr<KXGEEngine> kxEngine;
    KXGEEffectResponsePtr effectResponse;
    int playerType = KXPlayer::USER; // whose effect it is
    Callback<> onCompleteCallback;

    /// Null for an effect without one.
    static std::shared_ptr<BaseAnimEffect> create(const KXGEEffectResponse& effect);
    /// Cards of heroes are drawn over everything else: they have to give way to it.
    static bool coversCards(const KXGEEffectResponse& effect);

protected:
    void init() override;
    virtual void start() = 0;
    void finish();
};
using BaseAnimEffectPtr = std::shared_ptr<BaseAnimEffect>;

#pragma once

#include "platform/timeline/TimelineClip.h"

/// Light that gathers around a ship and fills its shield.
class ShieldRechargeFX : public lattice::Sprite {
public:
    ShieldRechargeFX(timeline::TimelinePtr animation, bool isHero)
        : _animation(std::move(animation)), _isHero(isHero) {}

    /// While it plays it begins anew, and its end is that of all.
    void playShieldRecharge(Callback<> onComplete);

protected:
    void init() override;

private:
    void onSequenceEnd();

    timeline::TimelinePtr _animation;
    bool _isHero;
    std::shared_ptr<timeline::TimelineClip> _clip;
    std::vector<Callback<>> _waiting;
};

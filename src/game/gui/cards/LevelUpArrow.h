#pragma once

#include "platform/controls/LayoutGroup.h"
#include "platform/lattice/Image.h"
#include "platform/tween/Timeline.h"

/// Tells that a unit can be levelled up. It pulses while it is shown.
class LevelUpArrow : public controls::LayoutGroup {
public:
    /// Begins the pulse anew.
    void show();
    void hide();

protected:
    void init() override;

private:
    tween::TimelinePtr _pulse = make<tween::Timeline>();
};

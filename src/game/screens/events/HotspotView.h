#pragma once

#include "game/base/BaseScreenView.h"

/// A screen that isn't drawn yet: unseen areas already lead on.
class HotspotView : public BaseScreenView {
public:
    static constexpr auto EVENT_TYPE = "event_type"; // parameter of the screen "event"
    enum EventType { EVENT_TYPE_CREW = 1, EVENT_TYPE_STARSHIP, EVENT_TYPE_ACT };

protected:
    /// The place is meant for a stage of the least height.
    void addHotspot(const Rectangle& place, Callback<> onTouch);
    /// One of the first so many types.
    void showAnyEvent(int types);
};

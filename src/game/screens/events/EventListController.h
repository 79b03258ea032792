/*
 * Lays touch areas over the picture of the event list, leading to the crew, the stardock or a
 * random event.
 */
#pragma once

#include "game/base/Screen.h"
#include "game/catalogue/ScreensIds.h"
#include "game/screens/events/HotspotView.h"

class EventListView : public HotspotView {
protected:
    Paths getApplicationAssetsPaths() const override { return {"assets/events_list"}; }
    void drawInitialUI() override {
        addHotspot({20, 870, 291, 68}, [this] { showScreen(ScreensIds::CREW); });
        addHotspot({330, 870, 291, 68}, [this] { showScreen(ScreensIds::STARDOCK); });
        /* With the last type as limit, the act can come up as well. */
        addHotspot({175, 231, 289, 458}, [this] { showAnyEvent(EVENT_TYPE_ACT); });
    }
};

class EventListController : public Screen<EventListView> {};

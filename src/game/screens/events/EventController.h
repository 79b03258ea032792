/*
 * Shows an event by its picture and lays touch areas over it that lead to a hero's or a ship's
 * details, or on to another event. The controller takes the type from the screen's parameters and
 * passes it to the view, where it picks both the assets and the areas.
 */
#pragma once

#include "game/base/Screen.h"
#include "game/catalogue/ScreensIds.h"
#include "game/screens/events/HotspotView.h"

/// An event's heroes or its ship.
class EventView : public HotspotView {
public:
    explicit EventView(int type = 0) : _type(type) {}

protected:
    Paths getApplicationAssetsPaths() const override {
        if (_type == EVENT_TYPE_CREW) return {"assets/event_crew"};
        if (_type == EVENT_TYPE_STARSHIP) return {"assets/event_starships"};
        return {};
    }
    void drawInitialUI() override {
        // Stands on the screen whatever the type. The upper limit leaves out the act, so it leads
        // to a crew or a starship event.
        addHotspot({14, 868, 164, 70}, [this] { showAnyEvent(EVENT_TYPE_STARSHIP); });
        if (_type == EVENT_TYPE_CREW)
            for (const double x : {43, 237, 432})
                addHotspot({x, 272, 166, 240}, [this] { showDetail(ScreensIds::CHARACTER_DETAIL); });
        if (_type == EVENT_TYPE_STARSHIP)
            addHotspot({167, 310, 308, 232}, [this] { showDetail(ScreensIds::STARSHIP_DETAIL); });
    }

private:
    void showDetail(const char* screenId) {
        const auto bundle = make<ScreenBundleMVC>(screenId);
        // Keeps the detail screen out of the history.
        bundle->options.historyEnabled = false;
        showScreen(bundle);
    }

    int _type;
};

class EventController : public Screen<EventView> {
protected:
    KXGEScreenViewPtr createView() override {
        return make<EventView>(toInteger((*extraParams)[HotspotView::EVENT_TYPE]));
    }
};

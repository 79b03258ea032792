#pragma once

#include "engine/screens/ScreenBundleMVC.h"
#include "game/gui/cards/HeroCompartmentView.h"

/// The card of a hero that was picked for a battle. Event: "event_delete_hero_selected", which bubbles, with
/// the card's data in a bundle.
class HeroSelectedView : public HeroCompartmentView {
public:
    static constexpr auto EVENT_DELETE_HERO_SELECTED = "event_delete_hero_selected";
    static constexpr auto CPAR_HERO_SELECTED = "cpar_hero_selected";
    using HeroCompartmentView::HeroCompartmentView;

protected:
    void onDelete() override {
        if (!data) return;
        const auto bundle = make<ScreenBundleMVC>();
        bundle->customParams.set(CPAR_HERO_SELECTED, data);
        dispatchEvent(EVENT_DELETE_HERO_SELECTED, true, bundle);
    }
};

#pragma once

#include "game/gui/cards/HeroView.h"

/// The card of a place in a ship's crew, and of who may take one. Event: "selectEvent", which bubbles, for a
/// tap on a card that can be picked.
class HeroCompartmentView : public HeroView {
public:
    static constexpr auto SELECT_EVENT = "selectEvent";
    using HeroView::HeroView;

protected:
    void drawParts() override;
    /// Nothing here: a tap on a crew member takes it off, wherever it was hit.
    virtual void onDelete() {}
};

#pragma once

#include "game/gui/cards/HeroView.h"
#include "game/gui/lists/CardItemRenderer.h"

/// A cell of the crew screen or the stardock. Its record is one of these:
///
///     {type, hero}     a unit in its slot, or a card that waits
///     {type}           an empty slot, or the cell that buys one
///     {type, isNew}    a slot that playSlotInEffect() is going to show
///     {price}          the button that sells all cards
///
/// Events: "triggered" with the record for a tap; "ShowPendingDetails", which bubbles, with the record for a
/// card's add button.
class UnitItemRenderer : public CardItemRenderer<HeroView> {
public:
    UnitItemRenderer(AssetManagerPtr assetManager, int type)
        : CardItemRenderer(std::move(assetManager), type, "hero") {}

    /// For a cell that fills a page: the room on both sides.
    void setMargins(double margin) {
        setLayout(controls::HorizontalLayout{.paddingRight = margin, .paddingLeft = margin});
        _auxContainer->setX(margin);
    }

    /// The unit evolves …
    void playUpgrateInEffect(Callback<> complete);
    /// … and the card that pays for it closes up.
    void playUpgrateOutEffect(Callback<> complete);
    void playSlotInEffect(Callback<> complete);

protected:
    void initialize() override;
    void commitData() override;
    void resetDisplay() override;
    Value tappedValue() const override { return isSellAll() ? Value() : data(); }

private:
    bool isSellAll() const { return data()["price"].isNumber(); }
    tween::TimelinePtr flash(double seconds, Callback<> onFlash, Callback<> complete);

    lattice::DisplayObjectPtr _sellAllButton;
    std::string _sellAllPrice; // empty without the button
};

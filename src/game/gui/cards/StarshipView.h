#pragma once

#include "game/gui/cards/HeroView.h"
#include "game/gui/cards/data/IStarshipViewData.h"

/// The card of a starship: wide, with its crew and weapons counted. On the detail page the ship turns.
class StarshipView : public HeroView {
public:
    using HeroView::HeroView;

    void updateUI() override;
    /// Null while the card has no ship's data.
    std::shared_ptr<IStarshipViewData> shipData() const {
        return std::dynamic_pointer_cast<IStarshipViewData>(data);
    }

protected:
    Measures defaultMeasures() const override;
    Measures pendingMeasures() const override { return {{265, 250}, {265, 184}, {324, 211}}; }
    void init() override;
    void drawParts() override;
    const char* groundName() const override { return "rec_starship_detail"; }
    const char* emptySlotName() const override { return "image_slot_starship"; }
    controls::Anchors portraitAnchors() const override {
        return {.horizontalCenter = 0, .verticalCenter = 0};
    }
    void drawPowers() override;
    lattice::DisplayObjectPtr createLevelBadge() const override { return nullptr; }
    controls::Anchors nameAnchors() const override;
    void updateImage() override;

private:
    void drawCounters();
    lattice::TexturePtr rotationFrame(int frame) const;
    void turn();
    void stopTurning();

    controls::LabelPtr _crew, _weapons; // null on cards without counters
    int _frame = -1;                    // of the turning ship; −1: it stands
    lattice::ImagePtr _otherView;       // takes turns with the portrait
    lattice::AnimationPtr _turning;
};

#pragma once

#include "game/gui/cards/HeroView.h"

/// A small face in the popups. With a gem, a crew member's also tells what it adds to the ship for that gem.
class HeroPopupView : public HeroView {
public:
    HeroPopupView(int type, AssetManagerPtr assetManager, std::string idGem = {})
        : HeroView(type, std::move(assetManager)), _idGem(std::move(idGem)) {}

    void updateUI() override;

protected:
    Measures pendingMeasures() const override {
        return {{61, type() == TYPE_POPUP_DAMAGE_GEM ? 109.0 : 73.0}, {61, 73}, {57, 76}};
    }
    controls::Anchors portraitAnchors() const override { return {.bottom = 2, .horizontalCenter = 0}; }
    void drawParts() override;
    void drawCorners() override;

private:
    std::string _idGem;
    controls::LabelPtr _damage;
};

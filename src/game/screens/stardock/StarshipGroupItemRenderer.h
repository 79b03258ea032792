#pragma once

#include "game/gui/cards/StarshipView.h"
#include "game/screens/units/UnitItemRenderer.h"

/// A cell of the stardock. Ships come and go in trembling air.
class StarshipGroupItemRenderer : public UnitItemRenderer {
public:
    using UnitItemRenderer::UnitItemRenderer;

    void playInEffect(const Value& arriving, Callback<> complete) override;
    void playOutEffect(Callback<> complete) override;

protected:
    HeroViewPtr createCard(int type) const override { return make<StarshipView>(type, _assetManager); }
    /// Of a ship that waits only the picture leads on.
    lattice::DisplayObjectPtr tapArea() override {
        return _type == HeroView::TYPE_PENDING ? _card->cardContainer() : UnitItemRenderer::tapArea();
    }
};

#pragma once

#include "game/gui/cards/HeroView.h"
#include "game/gui/lists/CardItemRenderer.h"

/// The card of a hero who has lost: a little smaller than elsewhere, since there may be three of them.
class HeroLoseView : public HeroView {
public:
    using HeroView::HeroView;

protected:
    Measures defaultMeasures() const override { return {{196, 286}, {196, 226}, {180, 248}}; }
};

/// Its record: "hero" and "type".
class HeroLoseItemRenderer : public CardItemRenderer<HeroLoseView> {
public:
    explicit HeroLoseItemRenderer(AssetManagerPtr assetManager)
        : CardItemRenderer(std::move(assetManager), HeroView::TYPE_CHARACTER_LOSE, "hero") {}

    const std::shared_ptr<HeroLoseView>& heroLoseView() const { return _card; }

protected:
    Value tappedValue() const override { return {}; }
};

#pragma once

#include "game/gui/cards/HeroCompartmentView.h"
#include "game/gui/lists/CardItemRenderer.h"

/// A place in a ship's crew. Its record: "type" and, when somebody has the place, "hero". Event: "triggered"
/// with the record.
class HeroCompartmentItemRenderer : public CardItemRenderer<HeroCompartmentView> {
public:
    HeroCompartmentItemRenderer(AssetManagerPtr assetManager, int type)
        : CardItemRenderer(std::move(assetManager), type, "hero") {}

    /// Empty without a hero.
    std::string dataTemplateID() const { return cardData() ? cardData()->templateId() : ""; }

    void playInEffect(const Value& arriving, Callback<> complete) override;
    void playOutEffect(Callback<> complete) override;
};

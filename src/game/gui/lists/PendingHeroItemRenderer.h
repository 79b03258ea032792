#pragma once

#include "game/gui/cards/HeroCompartmentView.h"
#include "game/gui/lists/CardItemRenderer.h"

/// A hero that can be put somewhere. Its record: "hero", "type" and, when it is to join a ship's crew,
/// "shipID". One that the ship can't take closes up. Event: "triggered" with the hero.
class PendingHeroItemRenderer : public CardItemRenderer<HeroCompartmentView> {
public:
    PendingHeroItemRenderer(AssetManagerPtr assetManager, int type)
        : CardItemRenderer(std::move(assetManager), type, "hero") {}

    // Empty without a hero
    std::string dataID() const { return cardData() ? cardData()->id() : ""; }
    std::string dataTemplateID() const { return cardData() ? cardData()->templateId() : ""; }

    void playInEffect(const Value& arriving, Callback<> complete) override;
    void playOutEffect(Callback<> complete) override;

protected:
    void resetDisplay() override;
    Value tappedValue() const override { return data()["hero"]; }
    virtual bool isAvailable() const;

private:
    std::string _shipId; // the last that a record named
};

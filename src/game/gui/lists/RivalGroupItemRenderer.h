/*
 * Shows a mission's rival on a card that is made once and filled again for each record. A tap
 * reads the record as it is at that moment and sends its hero upwards.
 */
#pragma once

#include "game/gui/cards/HeroView.h"
#include "game/gui/lists/CardItemRenderer.h"

/// A rival of a mission. Its record: "hero". Event: "triggered", which bubbles, with the hero.
class RivalGroupItemRenderer : public controls::ItemRenderer {
public:
    RivalGroupItemRenderer(HeroView::AssetManagerPtr assetManager, int type)
        : _assetManager(std::move(assetManager)), _type(type) {}

protected:
    void initialize() override {
        controls::ItemRenderer::initialize();
        _card = make<HeroView>(_type, _assetManager);
        addChild(_card);
        make<lattice::Tap>(shared(this), [this] {
            // An empty place doesn't react to taps.
            if (!data()["hero"].isNone()) dispatchEvent("triggered", true, data()["hero"]);
        });
    }
    void commitData() override {
        const auto hero = data()["hero"].object<IHeroViewData>();
        // Without a hero the card is left as it was.
        if (!hero) return;
        _card->data = hero;
        _card->updateUI();
    }

private:
    HeroView::AssetManagerPtr _assetManager;
    int _type;
    HeroViewPtr _card;
};

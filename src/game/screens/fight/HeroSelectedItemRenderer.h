#pragma once

#include "game/gui/cards/HeroSelectedView.h"
#include "game/gui/lists/CardItemRenderer.h"

/// A slot of the team. Its record: "type" and, when somebody has it, "hero". Events, with the hero:
/// "show_popup_info" for a tap on the one who is looked at, "triggered" for any other.
class HeroSelectedItemRenderer : public CardItemRenderer<HeroSelectedView> {
public:
    explicit HeroSelectedItemRenderer(AssetManagerPtr assetManager)
        : CardItemRenderer(std::move(assetManager), HeroView::TYPE_SELECTED_MORE, "hero") {}

    std::string dataID() const { return cardData() ? cardData()->id() : ""; }

    void playInEffect(const Value& arriving, Callback<> complete) override;
    void playOutEffect(Callback<> complete) override;
    /// Becomes the card of another hero, or an empty slot, until the next record.
    void playSwipeAnimation(int type, const std::shared_ptr<IHeroViewData>& hero);
    void playHealAnimation(Callback<> complete) { _card->playHealAnimation(std::move(complete)); }

protected:
    void initialize() override;
    Value tappedValue() const override { return {}; } // the card tells its taps itself

private:
    static const Teleport TELEPORT;

    void onCardTapped();
};

/*
 * Adds two touch parts to a card, as its type asks: an area over the whole card and, after it and
 * so above it, a delete button that calls onDelete().
 */
#include "game/gui/cards/HeroCompartmentView.h"

#include "game/catalogue/TextureNames.h"
#include "game/gui/buttons/skinnedButton.h"

void HeroCompartmentView::drawParts() {
    HeroView::drawParts();
    if (look().has(CardType::TOUCH_AREA)) {
        const auto area = make<controls::Button>();
        area->setSize(width(), height());
        area->addEventListener("triggered", this, [this] { dispatchEvent(SELECT_EVENT, true); });
        addChild(area);
    }
    if (look().has(CardType::DELETE)) {
        constexpr double OVERHANG = 10;
        const auto button = skinnedButton(TextureNames::BTN_RED_X, _assetManager);
        button->addEventListener("triggered", this, &HeroCompartmentView::onDelete);
        // With a width of 200 and a frame that ends at 180, right is 10: the button reaches 10
        // beyond the frame.
        addChild(button, {.right = width() - frame().right() - OVERHANG, .top = frame().y - OVERHANG});
    }
}

/*
 * Lets a weapon shimmer into its compartment and fade out of it as a trembling copy. A tap on the
 * card's delete mark removes nothing here: it sends up an event with the weapon and this cell, and
 * whoever handles that decides.
 */
#include "game/gui/lists/ItemCompartmentItemRenderer.h"

#include "engine/screens/ScreenBundleMVC.h"
#include "game/catalogue/GlobalConstants.h"
#include "platform/tween/Tweening.h"

using lattice::ALPHA;

void ItemCompartmentItemRenderer::initialize() {
    CardItemRenderer::initialize();
    _card->addEventListener(ItemView::DELETE_ITEM_EVENT, this, &ItemCompartmentItemRenderer::onDelete);
}

void ItemCompartmentItemRenderer::onDelete() {
    const auto bundle = make<ScreenBundleMVC>();
    bundle->customParams.set(GlobalConstants::CPAR_ITEM, _card->data);
    bundle->customParams.set(GlobalConstants::CPAR_SOURCE_RENDERER, shared(this));
    dispatchEvent(GlobalConstants::EVENT_CONFIRM_REMOVE_ITEM_FROM_SHIP, true, bundle);
}

void ItemCompartmentItemRenderer::playInEffect(const Value& arriving, Callback<> complete) {
    playShimmerIn(ItemView::TYPE_ITEM_COMPARTMENT, arriving, &ItemView::imageItem, std::move(complete));
}

void ItemCompartmentItemRenderer::playOutEffect(Callback<> complete) {
    const auto leaver = addCopy(ItemView::TYPE_ITEM_COMPARTMENT, _card->data);
    // The copy stands in for the leaving weapon, so the card can switch to the free compartment at
    // once while the copy trembles and fades for one second.
    leaver->setAlpha(1);
    show(_card, ItemView::TYPE_ITEM_COMPARTMENT_AVAILABLE, nullptr);
    playDistorsionEffect(leaver, 1);
    tween::to(leaver, 1, {{ALPHA, 0}}, {.ease = "linear", .onComplete = std::move(complete), .owner = this});
}

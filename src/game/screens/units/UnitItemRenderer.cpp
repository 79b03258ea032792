/*
 * Fills a cell with a unit's card or with the button that sells all, as the record's price
 * decides, and plays the effects of evolving and of a new slot. The three effects share flash(),
 * whose timeline the callers may extend with tweens of their own.
 */
#include "game/screens/units/UnitItemRenderer.h"

#include "game/gui/buttons/SellAllButton.h"
#include "platform/tween/Tweening.h"

using lattice::ALPHA, lattice::SCALE_X;

namespace {

constexpr double EVOLVE_SECONDS = 0.6, SLOT_SECONDS = 1, COLLAPSE_SECONDS = 0.3;
constexpr double SELL_ALL_TOP = 36;   // in the middle of the cards beside it
constexpr double SELL_ALL_LEFT = -10; // so that all of it is seen beside two of them

}

void UnitItemRenderer::initialize() {
    CardItemRenderer::initialize();
    const auto add = _card->btnAddTo();
    if (!add) return;
    // The record is read at the tap, so a cell that has been filled anew sends its present one.
    add->addEventListener("triggered", this,
                          [this] { dispatchEvent(HeroView::EVENT_ADD_PENDING, true, data()); });
    make<lattice::Tap>(add); // the card under it doesn't hear of the tap
}

void UnitItemRenderer::commitData() {
    CardItemRenderer::commitData();
    setAlpha(data()["isNew"].boolean() ? 0 : 1);
    _card->setVisible(!isSellAll());
    _container->setInLayout(_card, !isSellAll());
    const std::string price = isSellAll() ? toText(data()["price"].number()) : "";
    // An unchanged price keeps the button. Two records without a price compare as "" and "" and
    // end here too.
    if (price == _sellAllPrice) return; // a finger may lie on the button
    _sellAllPrice = price;
    if (_sellAllButton) std::exchange(_sellAllButton, nullptr)->dispose();
    if (!isSellAll()) return;
    _sellAllButton = make<SellAllButton>(price);
    _container->addChild(_sellAllButton, {.left = SELL_ALL_LEFT, .top = SELL_ALL_TOP});
}

void UnitItemRenderer::resetDisplay() {
    CardItemRenderer::resetDisplay();
    // Undoes the collapse of playUpgrateOutEffect(), which leaves the cell at a width of 0.
    setScaleX(1);
}

/// A bright copy of the unit shows for a moment.
tween::TimelinePtr UnitItemRenderer::flash(double seconds, Callback<> onFlash, Callback<> complete) {
    const auto copy = addCopy(_type, _card->data);
    lattice::DisplayObjectPtr lit = copy->imageCharacter();
    // A card without a character's image flashes as a whole.
    if (!lit) lit = copy->cardContainer();
    return playFlashFadeEffect(lit, copy, seconds, std::move(onFlash), std::move(complete));
}

void UnitItemRenderer::playUpgrateInEffect(Callback<> complete) {
    flash(EVOLVE_SECONDS, {}, std::move(complete));
}

void UnitItemRenderer::playUpgrateOutEffect(Callback<> complete) {
    const auto leaving = flash(
        EVOLVE_SECONDS, [card = _card] { card->setAlpha(0); }, std::move(complete));
    leaving->add(tween::to(shared(this), COLLAPSE_SECONDS, {{SCALE_X, 0}}));
}

void UnitItemRenderer::playSlotInEffect(Callback<> complete) {
    const auto arrival = flash(SLOT_SECONDS, {}, std::move(complete));
    // commitData() has hidden the whole cell of a new slot. Now the cell shows and its card is
    // hidden instead, to fade in beside the flash.
    setAlpha(1);
    _card->setAlpha(0);
    arrival->add(tween::to(_card, SLOT_SECONDS, {{ALPHA, 1}}, {.ease = "linear"}), 0);
}

/*
 * Turns taps on waiting cards, and the decision a detail screen hands back, into recruiting,
 * evolving or buying a slot. Both ways meet in onPendingSelected(), which refuses the card, adds
 * it at once or offers a slot first. _pendingOfAdding carries the card's id across that purchase,
 * so a fresh choice clears or overwrites it before going on. The changes themselves go through
 * ask(), which is given the rule, its animation and the step for the refreshed view.
 */
#include "game/screens/units/RosterController.h"

#include "engine/models/timing/KXGETimingService.h"
#include "game/base/detail/BaseDetailController.h"

void RosterController::preinitialize(Callback<> success, Callback<> error) {
    gameManager().removeExpiredPendingHeroes({}, {}); // here at once; the back end hears of it meanwhile
    // The caller's success goes to the health update, not to the base step, so that it waits for
    // both.
    BaseScreenControler::preinitialize(
        guard(this, [success, error] { gameManager().updateAllHeroesHealth(success, error); }), error);
}

void RosterController::initialize(const lattice::SpritePtr& container, Callback<> success, Callback<> error) {
    BaseScreenControler::initialize(container,
                                    guard(this,
                                          [this, success] {
                                              // The screen is reported as ready first, because the
                                              // decision may at once open a popup or start a
                                              // purchase.
                                              success();
                                              onDetailResult();
                                          }),
                                    error);
}

void RosterController::initializeViewEvents() {
    BaseScreenControler::initializeViewEvents();
    answerIdle(RosterView::EVENT_ADD_PENDING, &RosterController::onAddPending);
    answerIdle(RosterView::EVENT_SHOW_POPUP_BUY_SLOT, &RosterController::onMoreSlots);
    view()->addEventListener(HeroView::EVENT_SELL_ALL_HEROES, this, &RosterController::onSellAll);
}

void RosterController::initModelWithExtraParams() {
    BaseScreenControler::initModelWithExtraParams();
    modelAs<RosterModel>().recruitedPendingId = result->get(BaseDetailController::RESULT_PENDING_ID).text();
}

void RosterController::initModelWithSavegame(KXGESaveGameVO&) {
    // The model has to be filled before the paths are gathered from it. Duplicates aren't
    // filtered, so a picture may be listed twice.
    updateModel();
    auto& shown = modelAs<RosterModel>();
    const auto load = [&](const std::string& templateId) {
        shown.storageAssetsPaths.push_back(picturePath(templateId));
    };
    for (const auto& unit : shown.units)
        load(unit->templateID());
    for (const auto& card : shown.cards)
        load(card->heroTemplateID());
}

void RosterController::updateModel() {
    auto& shown = modelAs<RosterModel>();
    fill(shown);
    const auto timing = getModel<KXGETimingService>();
    // Each countdown is named by the common prefix and the card's id, which lets onDispose()
    // remove them all by the prefix alone.
    for (const auto& card : shown.cards) // some come while they are shown
        if (!card->hasExpired(timing->getTime()))
            timing->setCountdown(HeroView::RESERVE_PLAYER_COUNTDOWN_ID_PREFIX + card->id(),
                                 card->expireTime(), guard(this, [this] { showAnew(); }));
}

void RosterController::onDispose() {
    if (const auto timing = findModel<KXGETimingService>())
        timing->removeAllCountdown(HeroView::RESERVE_PLAYER_COUNTDOWN_ID_PREFIX);
    BaseScreenControler::onDispose();
}

void RosterController::onDetailResult() {
    // The id is emptied as it is read, so one decision is carried out once at most.
    const std::string cardId = std::exchange(modelAs<RosterModel>().recruitedPendingId, "");
    if (!roster().getCard(cardId)) return;
    switch (model()->resultActionId) {
    case BaseDetailController::RESULT_ACTION_RECRUIT:
    case BaseDetailController::RESULT_ACTION_UPGRADE:
        onCardDecided();
        return onPendingSelected(cardId);
    case BaseDetailController::RESULT_ACTION_BUY_SLOT: // the player has agreed to the price there
        // Set before the purchase, since the refresh step of buySlot() reads it.
        _pendingOfAdding = cardId;
        buySlot(result->get(BaseDetailController::RESULT_OFFER).object<Offer>());
    }
}

void RosterController::onAddPending(Event& request) {
    onPendingSelected(request.data.text());
}

void RosterController::onPendingSelected(const std::string& cardId) {
    // A card left from a declined slot offer would otherwise be added after some later purchase.
    _pendingOfAdding.clear();
    const auto card = roster().getCard(cardId);
    if (!card) return; // it is on its way into a slot already
    const auto owned = roster().getUnit(card->heroTemplateID());
    // An owned unit evolves in place and needs no slot. With no slot free, a card of an owned unit
    // that can evolve is still added, while one of a new unit leads to the slot offer.
    if (owned && !owned->canEvolve()) return baseView()->showPopupCantEvolve(*owned);
    if (owned || roster().freeSlots() > 0) return addPending(cardId);
    _pendingOfAdding = cardId;
    showPopupBuySlot();
}

void RosterController::addPending(const std::string& cardId) {
    const auto card = roster().getCard(cardId);
    if (!card) return;
    const std::string id = card->heroTemplateID();
    // Noted before the rule runs, because afterwards the unit is found in the roster in both
    // cases.
    const bool isOwned = roster().getUnit(id) != nullptr;
    // Success is judged by the card having left the roster, so a call after a failed attempt that
    // kept the card stays silent.
    const auto tellAdded = [this, cardId] {
        if (!roster().getCard(cardId)) onPendingAdded();
    };
    ask({.rule =
             [this, cardId](auto done, auto failed) {
                 gameManager().addHeroOrShipToTemplate(roster(), cardId, done, failed);
             },
         .onSuccess = tellAdded,
         .animation =
             [this, isOwned, cardId](Callback<> complete) {
                 isOwned ? rosterView().playEvolveAnimation(cardId, complete)
                         : rosterView().playAddToTemplateAnimation(cardId, complete);
             },
         .onRefreshed =
             [this, isOwned, id] {
                 if (!isOwned) return rosterView().showUnit(id);
                 const auto evolved = roster().getUnit(id);
                 if (evolved && canRaisePower(*evolved)) rosterView().showPopupUpgrade(*evolved);
             },
         .onEnd = tellAdded}); // it may have been added though the back end hasn't heard of it
}

void RosterController::onMoreSlots() {
    // This purchase is for no card, so nothing may be added after it.
    _pendingOfAdding.clear();
    showPopupBuySlot();
}

void RosterController::showPopupBuySlot() {
    offerSlot(roster(), _pendingOfAdding, guard(this, [this](const OfferPtr& offer) { buySlot(offer); }));
}

void RosterController::buySlot(const OfferPtr& offer) {
    ask({.rule = [this](auto done, auto failed) { gameManager().addSpace(roster(), done, failed); },
         .offer = offer,
         .animation = [this](Callback<> complete) { rosterView().playAddSlotAnimation(complete); },
         .onRefreshed =
             [this] {
                 // Emptied before the card is added, so that the next purchase doesn't try it
                 // again. If the card has gone meanwhile, addPending() just returns.
                 const std::string cardId = std::exchange(_pendingOfAdding, "");
                 if (!cardId.empty()) addPending(cardId);
             },
         .refusals = {{GameManager::NOT_ENOUGH_RESOURCES_ERROR,
                       [this] { baseView()->showNoEnoughCoins(); }}}});
}

void RosterController::onSellAll() {
    sellAllPendingHeroes(modelAs<RosterModel>().cards, {});
}

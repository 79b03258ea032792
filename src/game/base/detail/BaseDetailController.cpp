/*
 * Runs the detail screen of one unit, which either belongs to the player or is still a pending
 * card. The screen's parameters say which unit it is, and updateUnit() brings the model in line
 * with the roster whenever the saved game is read or the model is updated. Upgrades and sales are
 * carried out from here through ask(). Recruiting isn't: the decision goes back with goBack() as a
 * table, for the receiver to act on.
 */
#include "game/base/detail/BaseDetailController.h"

#include "engine/models/timing/KXGETimingService.h"
#include "game/base/navigator/NavigationManager.h"

namespace {

constexpr auto CARD_COUNTDOWN_ID = "shownCard";

}

void BaseDetailController::preinitialize(Callback<> success, Callback<> error) {
    // The health of the heroes is brought up to date only after the base class has succeeded, and
    // success is passed on to that update. A failure of either step ends in error.
    NavigatorController::preinitialize(
        guard(this, [success, error] { gameManager().updateAllHeroesHealth(success, error); }), error);
}

void BaseDetailController::initializeViewEvents() {
    NavigatorController::initializeViewEvents();
    using View = BaseDetailView;
    using Base = BaseDetailController;
    answerIdle(View::EVENT_UPGRADE_HERO, &Base::onUpgradeHero);
    view()->addEventListener(View::EVENT_SELL_HERO, this, &Base::onSellHero);
    view()->addEventListener(View::EVENT_RECRUIT_PENDING_HERO, this, &Base::onRecruitPendingHero);
    view()->addEventListener(View::EVENT_UPGRADE_PENDING_HERO, this, &Base::onUpgradePendingHero);
}

void BaseDetailController::initModelWithExtraParams() {
    NavigatorController::initModelWithExtraParams();
    detail().heroVO = NavigationManager::detailUnit(*extraParams);
    // Empty for a unit that the player owns; hasSubject() tells the two cases apart by this.
    detail().pendingId = extraParams->get(NavigationManager::PENDING_ID).text();
}

void BaseDetailController::initModelWithSavegame(KXGESaveGameVO& saveGame) {
    NavigatorController::initModelWithSavegame(saveGame);
    updateUnit();
    const auto card = detail().roster().getCard(detail().pendingId);
    // A unit that isn't pending has no card, hence no moment at which it runs out, and no
    // countdown is needed.
    if (!card) return;
    // By the clock that hasSubject() reads: it goes in steps, and any other might call a moment too early.
    getModel<KXGETimingService>()->setCountdown(CARD_COUNTDOWN_ID, card->expireTime(),
                                                guard(this, [this] { showAnew(); }));
}

bool BaseDetailController::hasSubject() const {
    // Read from the parameters, not from the model, so the answer doesn't depend on the model
    // having been filled.
    const auto unit = NavigationManager::detailUnit(*extraParams);
    if (!unit) return false;
    const std::string pendingId = extraParams->get(NavigationManager::PENDING_ID).text();
    const KXGERoster& roster = rosterOf(*unit);
    // An owned unit has to be in the roster still, which it no longer is once sold. For a card,
    // existing isn't enough: it must not have expired either.
    if (pendingId.empty()) return roster.getUnit(unit->id) != nullptr;
    const auto card = roster.getCard(pendingId);
    return card && !card->hasExpired(getModel<KXGETimingService>()->getTime());
}

void BaseDetailController::updateModel() {
    updateUnit();
    NavigatorController::updateModel();
}

void BaseDetailController::updateUnit() {
    const KXGERoster& roster = detail().roster();
    // A pending unit keeps its own object, and recruitedHero is what the player already has of the
    // same template, or null. An owned unit is replaced by the roster's present one; if the roster
    // has lost it, the old object stays, because the lines below still need a unit.
    if (detail().isPending())
        detail().recruitedHero = roster.getUnit(detail().heroVO->templateID());
    else if (const auto current = roster.getUnit(detail().heroVO->id))
        detail().heroVO = current;
    // A card can be sold without asking the rules. Only for an owned unit does canSell() decide.
    detail().canBeSold = detail().isPending() || gameManager().canSell(roster, *detail().heroVO);
    detail().hasEvolveCard = hasEvolveCard(detail().heroVO);
    detail().offer = detail().isPending() ? nullptr : offerOf(*detail().heroVO);
}

void BaseDetailController::onUpgradeHero(Event& event) {
    const auto unit = detail().heroVO;
    const KXGERoster& roster = detail().roster();
    // Taken before the upgrade, which may change what the next one costs. With an evolve card no
    // coins are spent, so there is no price and nothing is reported as spent further down.
    const auto price = hasEvolveCard(unit) ? std::nullopt : unit->upgradingCost();
    ask({
        .rule =
            [&roster, id = unit->id](auto done, auto failed) {
                gameManager().upgrateHeroOrShip(
                    roster, id, [done](const KXGEHeroVOPtr&) { done(); }, failed);
            },
        .offer = event.data.object<Offer>(),
        .onSuccess =
            [=, &roster] {
                // Looked up anew to report the maximum level after the upgrade. Should the roster
                // not find the id any more, the level of the unit from before is reported.
                const auto evolved = roster.getUnit(unit->id);
                roster.reportUpgrade(unit->id, evolved ? evolved->maxLevel() : unit->maxLevel());
                if (price)
                    statsManager().useCoinByType(price->coinType, price->amount,
                                                 roster.names.upgrade + (":" + unit->templateID()), "", unit);
            },
        .animation = [this](Callback<> complete) { detailView().playUpgrateAnimation(complete); },
        .onRefreshed =
            [this] {
                // Asks the model's unit, not the one held from before the upgrade: updateUnit()
                // may have put another object in its place.
                if (canRaisePower(*detail().heroVO)) detailView().showPopupUpgrade();
            },
        .refusals = {{GameManager::NOT_ENOUGH_RESOURCES_ERROR, [this] { baseView()->showNoEnoughCoins(); }}},
    });
}

void BaseDetailController::onSellHero(Event& event) {
    const auto sell =
        detail().isPending() ? &GameManager::sellPendingHeroOrShip : &GameManager::sellHeroOrShip;
    // Has to match the method chosen above: a card is sold by its pending id, an owned unit by its
    // own. It is copied into the rule, which may run when the model has already changed.
    const std::string id = detail().isPending() ? detail().pendingId : detail().heroVO->id;
    // There is nothing left to show: the screen takes no touches any more.
    ask({.rule = [sell, id, &roster = detail().roster()](
                     auto done, auto failed) { (gameManager().*sell)(roster, id, done, failed); },
         .offer = event.data.object<Offer>(),
         .animation = [this](const Callback<>&) { onBackBtn(); }});
}

void BaseDetailController::onRecruitPendingHero() {
    const KXGERoster& roster = detail().roster();
    // A unit of the same template needs no further slot. With 0 free slots, a card for a template
    // the player owns is still recruited, while a new one first leads to the offer of a slot.
    if (roster.getUnit(detail().heroVO->templateID()) || roster.freeSlots() > 0)
        return goBack(RESULT_ACTION_RECRUIT);
    offerSlot(roster, detail().pendingId,
              guard(this, [this](const OfferPtr& offer) { goBack(RESULT_ACTION_BUY_SLOT, offer); }));
}

void BaseDetailController::goBack(int resultAction, const OfferPtr& offer) {
    // The pending id goes along so that the receiver knows which card is meant. The offer matters
    // for RESULT_ACTION_BUY_SLOT; a plain recruitment names none.
    const auto decision = std::make_shared<Table>();
    decision->set(RESULT_ACTION_ID, resultAction);
    decision->set(RESULT_PENDING_ID, detail().pendingId);
    decision->set(RESULT_OFFER, offer);
    onBackBtn(decision);
}

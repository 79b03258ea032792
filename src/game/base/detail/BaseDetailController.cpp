#include "game/base/detail/BaseDetailController.h"

#include "engine/gui/KXGEPopupManager.h"
#include "game/base/navigator/NavigationManager.h"

void BaseDetailController::preinitialize(Callback<> success, Callback<> error) {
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
    detail().pendingId = extraParams->get(NavigationManager::PENDING_ID).text();
}

void BaseDetailController::initModelWithSavegame(KXGESaveGameVO& saveGame) {
    NavigatorController::initModelWithSavegame(saveGame);
    updateUnit();
}

/// Its sale or its recruitment may have been asked for on a screen before, and answered only now.
void BaseDetailController::updateController() {
    const KXGERoster& roster = detail().roster();
    const bool isThere = detail().isPending() ? roster.getCard(detail().pendingId) != nullptr
                                              : roster.getUnit(detail().heroVO->id) != nullptr;
    if (isThere) return NavigatorController::updateController();
    KXGEPopupManager::get().disposeAll(); // they are about the unit
    onBackBtn();
}

void BaseDetailController::updateModel() {
    updateUnit();
    NavigatorController::updateModel();
}

void BaseDetailController::updateUnit() {
    const KXGERoster& roster = detail().roster();
    if (detail().isPending())
        detail().recruitedHero = roster.getUnit(detail().heroVO->templateID());
    else if (const auto current = roster.getUnit(detail().heroVO->id))
        detail().heroVO = current;
    const auto generationOf = [](const KXGEHeroVOPtr& unit) {
        return lowerCase(static_cast<HeroVO&>(*unit).generation());
    };
    const std::string generation = generationOf(detail().heroVO);
    // Where a unit belongs to no story, all others count.
    const auto counts = [&](const KXGEHeroVOPtr& unit) {
        return generation.empty() || generationOf(unit) == generation;
    };
    detail().numHeroes = static_cast<int>(std::ranges::count_if(roster.units(), counts));
    detail().hasEvolveCard = hasEvolveCard(detail().heroVO);
}

void BaseDetailController::onUpgradeHero() {
    const auto unit = detail().heroVO;
    const KXGERoster& roster = detail().roster();
    const auto price = hasEvolveCard(unit) ? std::nullopt : unit->upgradingCost();
    ask({
        .rule =
            [&roster, id = unit->id](auto done, auto failed) {
                gameManager().upgrateHeroOrShip(
                    roster, id, [done](const KXGEHeroVOPtr&) { done(); }, failed);
            },
        .onSuccess =
            [=, &roster] {
                const auto evolved = roster.getUnit(unit->id);
                roster.reportUpgrade(unit->id, evolved ? evolved->maxLevel() : unit->maxLevel());
                if (price)
                    statsManager().useCoinByType(price->coinType, price->amount,
                                                 roster.names.upgrade + (":" + unit->templateID()), "", unit);
            },
        .animation = [this](Callback<> complete) { detailView().playUpgrateAnimation(complete); },
        .onRefreshed =
            [this] {
                if (canRaisePower(*detail().heroVO)) detailView().showPopupUpgrade();
            },
        .refusals = {{GameManager::NOT_ENOUGH_RESOURCES_ERROR, [this] { baseView()->showNoEnoughCoins(); }}},
    });
}

void BaseDetailController::onSellHero() {
    const auto sell =
        detail().isPending() ? &GameManager::sellPendingHeroOrShip : &GameManager::sellHeroOrShip;
    const std::string id = detail().isPending() ? detail().pendingId : detail().heroVO->id;
    // There is nothing left to show: the screen takes no touches any more.
    ask({.rule = [sell, id, &roster = detail().roster()](
                     auto done, auto failed) { (gameManager().*sell)(roster, id, done, failed); },
         .animation = [this](const Callback<>&) { onBackBtn(); }});
}

void BaseDetailController::onRecruitPendingHero() {
    const KXGERoster& roster = detail().roster();
    if (roster.getUnit(detail().heroVO->templateID()) || roster.freeSlots() > 0)
        return goBack(RESULT_ACTION_RECRUIT);
    offerSlot(roster, guard(this, [this] { goBack(RESULT_ACTION_BUY_SLOT); }));
}

void BaseDetailController::goBack(int resultAction) {
    const auto decision = std::make_shared<Table>();
    decision->set(RESULT_ACTION_ID, resultAction);
    decision->set(RESULT_PENDING_ID, detail().pendingId);
    onBackBtn(decision);
}

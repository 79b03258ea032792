/*
 * Connects the view's requests to their handlers, keeps the screen in step with the current
 * savegame and carries out changes of the player's state. An action runs from ask() through the
 * connection and offer checks to the rule, then to succeed() or fail(), which refresh the screen.
 * A changed savegame arrives through showNews(), which waits until the player may act and no
 * action is under way. Both ways lead by default to updateController(), which notes the savegame
 * shown so that the same one isn't shown twice.
 */
#include "game/base/BaseScreenControler.h"

#include "engine/gui/KXGEPopupManager.h"
#include "engine/utils/KXGETutorialManager.h"
#include "game/base/navigator/NavigationManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/gui/popups/account/AccountEvents.h"
#include "game/gui/popups/rewards/PopupEventReward.h"
#include "platform/lattice/Juggler.h"

namespace {

constexpr double PAUSE = 0.1; // seconds until a busy screen is asked again

}

void BaseScreenControler::initializeViewEvents() {
    ScreenControllerMVC::initializeViewEvents();
    using Base = BaseScreenControler;
    const auto answer = [this](const char* request, auto handler) {
        view()->addEventListener(request, this, handler);
    };
    answer(GlobalConstants::EVENT_SHOW_PACK_STORE, &Base::onShowPackStore);
    answer(AccountEvents::EVENT_LOGIN_AS_GUEST, &Base::onLoginAsGuest);
    answer(AccountEvents::EVENT_FACEBOOK, &Base::onLoginFacebook);
    answer(AccountEvents::EVENT_LOGOUT_FACEBOOK, &Base::onLogout);
    answer(AccountEvents::EVENT_CAMPAIGN_SELECTED, &Base::onCampaignSelected);
    answer(PopupEventReward::EVENT_COLLECT_EVENT_REWARDS, &Base::onCollectEventRewards);
    // These requests lead to actions: one that comes while another is under way is dropped, not
    // queued.
    answerIdle(GlobalConstants::EVENT_LEVEL_UP, &Base::onLevelUp);
    answerIdle(GlobalConstants::EVENT_RECOVER_HEALTH, &Base::onRecoverHeal);
    answerIdle(GlobalConstants::EVENT_BUY_HEAL, &Base::onBuyHeal);
    answerIdle(GlobalConstants::EVENT_TOUCH_LEVEL_POWER, &Base::onTouchLevelPower);
    answerIdle(GlobalConstants::EVENT_INCREASE_LEVEL_POWER, &Base::onIncreaseLevelPower);
    answerIdle(GlobalConstants::EVENT_ADD_HERO_TO_SHIP, &Base::onAddHeroToShip);
    answerIdle(GlobalConstants::EVENT_REMOVE_HERO_FROM_SHIP, &Base::onRemoveHeroFromShip);
    answerIdle(GlobalConstants::EVENT_ADD_ITEM_TO_SHIP, &Base::onAddItemToShip);
    answerIdle(GlobalConstants::EVENT_REMOVE_ITEM_FROM_SHIP, &Base::onRemoveItemFromShip);
    answer(GlobalConstants::EVENT_MORE_CHARACTER_COMPARTMENT, &Base::onMoreCharacterCompartment);
    answer(GlobalConstants::EVENT_MORE_ITEM_COMPARTMENT, &Base::onMoreItemCompartment);
    // A page lies in the view of another screen, which would show the same popup over the page's own.
    const auto answerAlone = [&](const char* request, auto handler) {
        answer(request, handler);
        view()->addEventListener(request, this, [](Event& event) { event.stopPropagation(); });
    };
    answerAlone(GlobalConstants::EVENT_CONFIRM_REMOVE_ITEM_FROM_SHIP, &Base::onConfirmRemoveItemFromShip);
    answerAlone(GlobalConstants::EVENT_SELECT_CHARACTER_COMPARTMENT, &Base::onSelectedCharacterCompartment);
    answerAlone(GlobalConstants::EVENT_SELECT_ITEM_COMPARTMENT, &Base::onSelectedItemCompartment);
}

void BaseScreenControler::preinitialize(Callback<> success, Callback<> error) {
    // Noted before the preparation starts, so that a savegame replaced in the meantime still
    // counts as news in initialize().
    markUpToDate();
    const auto listen = guard(this, [this, success] {
        success();
        // success() may have disposed of this screen, so that is asked only after the call.
        if (const auto savegames = findModel<SavegameModel>(); savegames && !disposed())
            savegames->addEventListener(KXGESavegameEvent::SAVEGAME_UPDATED, this,
                                        &BaseScreenControler::showNews);
    });
    ScreenControllerMVC::preinitialize(listen, std::move(error));
}

void BaseScreenControler::initialize(const lattice::SpritePtr& container, Callback<> success,
                                     Callback<> error) {
    if (!isUpToDate()) onSavegameUpdated(); // the answer to the last screen's request has come meanwhile
    const auto show = guard(this, [this, success] {
        success();
        if (!disposed()) showNews();
        offerEventRewards();
    });
    ScreenControllerMVC::initialize(container, show, std::move(error));
}

void BaseScreenControler::finalize(Callback<> success, Callback<> error) {
    if (const auto savegames = findModel<SavegameModel>())
        savegames->removeEventListener(KXGESavegameEvent::SAVEGAME_UPDATED, this,
                                       &BaseScreenControler::showNews);
    ScreenControllerMVC::finalize(std::move(success), std::move(error));
}

bool BaseScreenControler::isUpToDate() const {
    // Comparing pointers is enough, as a save replaces the object. If the one shown is gone,
    // lock() gives null, which differs from the current one and counts as news. Without a savegame
    // there is nothing to catch up with.
    return !hasSaveGame() || _savegameShown.lock() == getModel<SavegameModel>()->currentSaveGame;
}

void BaseScreenControler::markUpToDate() {
    if (hasSaveGame()) _savegameShown = getModel<SavegameModel>()->currentSaveGame;
}

void BaseScreenControler::whenResting(Callback<> callback) {
    const auto screens = getModel<KXGEScreenManager>();
    // This ends the repeated asking: once the screen is left, the callback is dropped without a
    // word.
    if (view()->disposed() || screens->currentScreen().get() != this) return;
    if (screens->isResting() && !getModel<KXGETutorialManager>()->keepsScreen()) return callback();
    lattice::juggler().delayCall(this, PAUSE, [this, callback] { whenResting(callback); });
}

void BaseScreenControler::showAnew() {
    // Forgetting the savegame makes isUpToDate() false, so the screen is refreshed although no
    // save has come.
    _savegameShown.reset();
    showNews();
}

void BaseScreenControler::showNews() {
    // Several saves in a row can leave several calls waiting. The first to refresh notes the
    // savegame, and the others end here.
    if (isUpToDate() || view()->disposed()) return;
    const bool isResting = getModel<KXGEScreenManager>()->mayPlayerAct() && !actingView()->isActing();
    if (isResting) return onSavegameUpdated();
    lattice::juggler().delayCall(this, PAUSE, [this] { showNews(); });
}

void BaseScreenControler::updateController() {
    if (!hasSubject()) {
        KXGEPopupManager::get().disposeAll(); // they are about what is gone
        return onBackBtn();
    }
    // Noted before the model and view are renewed, so that a save made during their update is
    // still news afterwards.
    markUpToDate();
    updateModel();
    view()->updateUI();
    KXGEPopupManager::get().removeOutdated();
}

void BaseScreenControler::onShowPackStore() {
    statsManager().visitStore("packsstore");
    showScreen(NavigationManager::storeBundle());
}

void BaseScreenControler::checkInternetConnection(Callback<> callback) {
    if (gameManager().hasInternetConnection()) return callback();
    // Trying again repeats the whole check, so the callback runs only once a connection is found.
    baseView()->showConectionErrorPopup(guard(this, [this, callback] { checkInternetConnection(callback); }));
}

void BaseScreenControler::whileItHolds(const OfferPtr& offer, Callback<> carryOut, Callback<> otherwise) {
    checkInternetConnection(guard(this, [=, this] {
        // Tested after the connection check, because the player may have spent a while at its
        // popup. If the offer has lapsed, the rule isn't called and the screen shows the present
        // state.
        if (Offer::holds(offer)) return carryOut();
        updateController();
        otherwise();
    }));
}

void BaseScreenControler::ask(const Action& action) {
    // An action without an offer of its own takes the model's. It is picked now, before any
    // waiting, so that a model renewed meanwhile can't slip in other terms. Without a model it
    // stays null.
    const OfferPtr offer = action.offer || !model() ? action.offer : model()->offer;
    const auto carryOut = guard(this, [this, action] {
        actingView()->beginAction();
        const auto lock = baseView()->lockScreenViewWithRequest();
        // Both outcomes go through the lock, so neither leaves the screen locked. The rule has to
        // call one of them, or the view keeps acting.
        action.rule(
            lock.then(guard(this, [this, action] { succeed(action); })),
            lock.then(guard(this, [this, action](const std::string& error) { fail(action, error); })));
    });
    whileItHolds(offer, carryOut, action.onEnd);
}

void BaseScreenControler::succeed(const Action& action) {
    if (action.animation) actingView()->setChanging(true);
    // Runs before the animation and the refresh, while the screen still shows the state before the
    // change.
    if (action.onSuccess) action.onSuccess();
    const auto refresh = guard(this, [this, action] {
        // Refreshed while the view is still acting: showNews() holds back until endAction(), and
        // then finds the action's own savegame already shown.
        updateController();
        if (action.animation) actingView()->setChanging(false);
        actingView()->endAction();
        // The action has ended by now, so these callbacks may ask for another one.
        if (action.onRefreshed) action.onRefreshed();
        if (action.onEnd) action.onEnd();
    });
    // The animation must call refresh when it is done, since only that ends the action. Without an
    // animation it runs at once.
    action.animation ? action.animation(refresh) : Callback<>(refresh)();
}

void BaseScreenControler::fail(const Action& action, const std::string& error) {
    actingView()->endAction();
    updateController(); // what didn't reach the back end may stand on the device all the same
    // The action's own answer to an error comes first, even for a change made elsewhere. Then come
    // the message for such a change, the action's general answer and, last, the general error.
    if (action.refusals.has(error))
        action.refusals[error]();
    else if (error == GameManager::CHANGED_ELSEWHERE_ERROR)
        baseView()->showError(translate("popup_changed_elsewhere"));
    else if (action.onOtherRefusal)
        action.onOtherRefusal();
    else
        baseView()->showError();
    if (action.onEnd) action.onEnd();
}

/*
 * Opens the shared popups by handing them to the one popup manager, whose current popup decides
 * what some of the calls do. An error turns a loading popup into itself instead of covering it,
 * and the store hint and the loading info clear the stack before they open. Results come back
 * through callbacks, given either to the manager or to the popup.
 */
#include "engine/gui/KXGEPopupManager.h"
#include "game/base/BaseScreenView.h"
#include "game/catalogue/ScreensIds.h"
#include "game/gui/popups/ConnectionErrorPopup.h"
#include "game/gui/popups/PopupConfirmation.h"
#include "game/gui/popups/PopupInfo.h"
#include "game/gui/popups/PopupLoadingBlocker.h"
#include "game/gui/popups/PopupLoadingSimple.h"

// The popups that any screen may need. Each lives on the popup stack; what its buttons start later reaches
// nothing once the screen has gone.

namespace {

KXGEPopupManager& popups() {
    return KXGEPopupManager::get();
}

}

void BaseScreenView::showError(const std::optional<std::string>& message, Callback<> onComplete,
                               bool blocker) {
    if (const auto loading = std::dynamic_pointer_cast<PopupLoading>(popups().currentPopup())) {
        loading->message = message;
        loading->changeTypePopup(PopupLoading::TYPE_ERROR);
        return;
    }
    const auto popup = make<PopupInfo>(nullptr, PopupInfo::TYPE_ERROR);
    popup->message = message;
    popups().addPopUp(popup, blocker, std::move(onComplete));
}

void BaseScreenView::showNoEnoughCoins() {
    popups().disposeAll();
    const auto popup = make<PopupInfo>(nullptr, PopupInfo::TYPE_NO_COINS);
    // The callback is stored in the popup itself, so it captures a plain pointer: a shared one
    // would make the popup own itself and stay in memory.
    popup->buttonCallback = guard(this, [this, popup = popup.get()] {
        popup->requestClose();
        showStore();
    });
    popups().addPopUp(popup);
}

void BaseScreenView::showConectionErrorPopup(Callback<> onRetry) {
    ConnectionErrorPopup::open(std::move(onRetry));
}

void BaseScreenView::showLoadingSimple(Callback<> onComplete) {
    lockScreenView();
    // Holding the screen by a shared pointer keeps it alive until this runs, so the lock taken
    // above is released on a live view. The unlock comes before onComplete, which thus finds the
    // screen usable.
    popups().addPopUp(make<PopupLoadingSimple>(), true, [self = shared(this), onComplete] {
        self->unlockScreenView();
        onComplete();
    });
}

void BaseScreenView::showLoadingInfo(Callback<> onComplete, bool blocker) {
    popups().disposeAll();
    KXGEPopupBasePtr popup;
    if (blocker)
        popup = make<PopupLoadingBlocker>(nullptr, PopupInfo::TYPE_LOADING);
    else
        popup = make<PopupInfo>(nullptr, PopupInfo::TYPE_LOADING);
    popups().addPopUp(popup, true, std::move(onComplete));
}

void BaseScreenView::removeLoading(Callback<> onComplete) {
    // With no popup open, onComplete still runs, at once. Otherwise the current popup goes,
    // whatever its kind, so call this while the loading popup is on top.
    if (!popups().currentPopup()) return onComplete();
    popups().removeCurrentPopUp(std::move(onComplete));
}

void BaseScreenView::showConfirmationPopup(const std::string& title, const std::string& message,
                                           Callback<bool> onComplete, const std::string& textAccept,
                                           const std::string& textCancel) {
    const auto popup = make<PopupConfirmation>(nullptr, title, message, "", textAccept, textCancel);
    // The answer is a bool, which the plain callback taken by addPopUp() can't carry, so it goes
    // through the popup.
    popup->onConfirmCallback = std::move(onComplete);
    popups().addPopUp(popup);
}

void BaseScreenView::showStore() {
    showScreen(ScreensIds::STORE);
}

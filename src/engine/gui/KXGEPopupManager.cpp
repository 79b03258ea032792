/*
 * Keeps popups in a stack whose top one is shown while those beneath wait off the layer. addPopUp
 * covers the current popup and animates the new one in; removePopUp animates it out, and onHidden
 * brings back the one below. A popup's close requests are heard only between onShown and
 * removePopUp. Two shared quads go with them: the overlay darkens the screen, and _unread lies
 * over a popup for its first half second. initialize creates both, so it comes before any popup.
 */
#include "engine/gui/KXGEPopupManager.h"

#include "animations/shortcuts.h"
#include "platform/controls/PopUpLayer.h"
#include "platform/lattice/Juggler.h"
#include "platform/lattice/TouchEvent.h"

using controls::PopUpLayer;
using State = KXGEPopupBase::State;

namespace {

constexpr double OVERLAY_SECONDS = 0.3;
constexpr double READING_SECONDS = 0.5; // the second tap of a double tap comes before

}

KXGEPopupManager& KXGEPopupManager::get() {
    // The pointer is never deleted, so the manager isn't destroyed among the other statics when
    // the program ends.
    static const auto& manager = *new std::shared_ptr<KXGEPopupManager>(make<KXGEPopupManager>());
    return *manager;
}

void KXGEPopupManager::initialize(const lattice::SpritePtr& root) {
    _stack.clear();
    _overlay = make<lattice::Quad>(1, 1, 0x000000, 0);
    _overlay->addEventListener("touch", this, &KXGEPopupManager::onOverlayTouch);
    _unread = make<lattice::Quad>(1, 1, 0x000000, 0);
    PopUpLayer::get().setRoot(root);
    PopUpLayer::get().setOverlayFactory([this] { return showOverlay(); });
}

// Gives the current popup only when it may be acted upon: fully shown, on the layer and no longer
// under _unread.
KXGEPopupBasePtr KXGEPopupManager::openPopup() const {
    const auto popUp = currentPopup();
    const bool isOpen =
        popUp && popUp->state == State::OPEN && PopUpLayer::get().isPopUp(popUp.get()) && !_unread->parent();
    return isOpen ? popUp : nullptr;
}

bool KXGEPopupManager::isEmpty() const {
    return _stack.empty() && PopUpLayer::get().isEmpty();
}

void KXGEPopupManager::addPopUp(const KXGEPopupBasePtr& popUp, bool isModal, Callback<> addedCallback) {
    coverCurrentPopup();
    // A popup that is already in the stack moves to the top instead of standing there twice.
    std::erase(_stack, popUp);
    _stack.push_back(popUp);
    popUp->state = State::OPENING;
    PopUpLayer::get().add(popUp, isModal);
    awaitReader(*popUp);
    popUp->reposition();
    popUp->dispatchEvent(KXGEPopupBase::ADD_EVENT);
    popUp->resetAnimation();
    popUp->showAnimation(guard(popUp, [this, popUp, addedCallback] {
        onShown(popUp);
        addedCallback();
    }));
}

// Lays the invisible quad over the popup and restarts its timer, so that a quick second tap
// doesn't hit what has just appeared.
void KXGEPopupManager::awaitReader(const KXGEPopupBase& popUp) {
    lattice::juggler().remove(_reading);
    _unread->setSize(popUp.stage()->width(), popUp.stage()->height());
    popUp.parent()->addChild(_unread);
    _reading =
        lattice::juggler().delayCall(_unread.get(), READING_SECONDS, [this] { _unread->removeFromParent(); });
}

// An ordinary popup leaves the layer but keeps its place in the stack, to return later. One of the
// loading class is dropped and disposed of instead.
void KXGEPopupManager::coverCurrentPopup() {
    const auto covered = currentPopup();
    if (!covered) return;
    PopUpLayer::get().remove(covered);
    if (!loadingClass.isClassOf(covered)) return;
    _stack.pop_back();
    covered->dispose();
}

void KXGEPopupManager::onShown(const KXGEPopupBasePtr& popUp) {
    if (!contains(_stack, popUp)) return; // it was removed while it opened
    popUp->state = State::OPEN;
    popUp->addEventListener(KXGEPopupBase::REQUEST_CLOSE_EVENT, this, &KXGEPopupManager::onRequestClose);
    popUp->dispatchEvent(KXGEPopupBase::ADDED_EVENT);
}

void KXGEPopupManager::onRequestClose(Event& event) {
    if (auto* popUp = dynamic_cast<KXGEPopupBase*>(event.target))
        removePopUp(std::static_pointer_cast<KXGEPopupBase>(popUp->shared_from_this()));
}

void KXGEPopupManager::removePopUp(const KXGEPopupBasePtr& popUp, Callback<> removedCallback, bool animated) {
    // A popup that is null or not in the stack counts as removed: the callback runs at once. This
    // also makes a second removal during the hide animation harmless to the first.
    if (!popUp || std::erase(_stack, popUp) == 0) return removedCallback();
    popUp->state = State::CLOSING;
    popUp->dispatchEvent(KXGEPopupBase::REMOVE_EVENT);
    popUp->removeEventListener(KXGEPopupBase::REQUEST_CLOSE_EVENT, this, &KXGEPopupManager::onRequestClose);
    popUp->setTouchable(false);
    // The overlay fades alongside the last popup's own animation rather than after it.
    if (_stack.empty()) hideOverlay();
    const Callback<> hidden = [this, popUp, removedCallback] {
        onHidden(popUp);
        removedCallback();
    };
    if (animated)
        popUp->hideAnimation(hidden);
    else
        hidden();
}

// Listeners are told before the popup is disposed of.
void KXGEPopupManager::onHidden(const KXGEPopupBasePtr& popUp) {
    popUp->dispatchEvent(KXGEPopupBase::REMOVED_EVENT);
    PopUpLayer::get().remove(popUp);
    popUp->dispose();
    const auto uncovered = currentPopup();
    // The current popup may be on the layer already, for instance when another was opened while
    // this one was hiding.
    if (!uncovered || PopUpLayer::get().isPopUp(uncovered.get())) return;
    // It comes back without the opening animation or events, as it has been through them or was
    // covered during them.
    PopUpLayer::get().add(uncovered);
    awaitReader(*uncovered);
    uncovered->reposition();
}

void KXGEPopupManager::removeOutdated() {
    // Goes through a copy, because removePopUp erases from the stack.
    for (const auto& popUp : std::vector(_stack))
        if (!Offer::holds(popUp->offer)) removePopUp(popUp);
}

void KXGEPopupManager::disposeAll() {
    if (_stack.empty()) return;
    // The stack is emptied first, so code that runs during disposal finds no popup in it. Neither
    // animations nor removal events take place.
    for (const auto& popUp : std::exchange(_stack, {})) {
        PopUpLayer::get().remove(popUp);
        popUp->dispose();
    }
    hideOverlay(); // it has gone already: a popup that follows at once finds it dark, a later one darkens
                   // anew
}

lattice::DisplayObjectPtr KXGEPopupManager::showOverlay() {
    // Also stops a running fade-out, whose end would take the overlay off the screen.
    lattice::juggler().removeTweens(_overlay.get());
    fadeAnimation(_overlay, OVERLAY_SECONDS, overlayAlpha);
    return _overlay;
}

void KXGEPopupManager::hideOverlay() {
    _unread->removeFromParent();
    PopUpLayer::get().keepOverlay(_overlay.get()); // it fades longer than most popups
    lattice::juggler().removeTweens(_overlay.get());
    fadeAnimation(_overlay, OVERLAY_SECONDS, 0,
                  {.onComplete = [overlay = _overlay] { overlay->removeFromParent(); }});
}

void KXGEPopupManager::onOverlayTouch(Event& event) {
    const auto& touch = static_cast<lattice::TouchEvent&>(event);
    // Only a finger lifted over the overlay counts, not the press or a drag that ends elsewhere.
    if (touch.phase != lattice::TouchPhase::ENDED || !touch.isOver(_overlay.get())) return;
    const auto popUp = openPopup();
    if (popUp && popUp->closeOnOverlayTouch) popUp->requestClose();
}

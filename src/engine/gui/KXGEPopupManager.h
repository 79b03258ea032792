#pragma once

#include "engine/gui/KXGEPopupBase.h"
#include "platform/core/ClassRecord.h"
#include "platform/lattice/Quad.h"

/// Shows popups one at a time above the screens, over a dimmed stage. One that a newer popup covers comes
/// back when that one goes. A popup is disposed when it goes. Whichever comes to the top takes no answer
/// before it can have been read.
class KXGEPopupManager : public Object {
public:
    /// The application's one.
    static KXGEPopupManager& get();

    double overlayAlpha = 0.4;
    /// Popups of this class are dropped when a newer one covers them; all others come back.
    ClassRecord loadingClass;

    /// Begins with an empty stack.
    void initialize(const lattice::SpritePtr& root);

    void addPopUp(const KXGEPopupBasePtr& popUp, bool isModal = true, Callback<> addedCallback = {});
    /// From any place in the stack. For a popup that isn't on the stack only the callback is called.
    void removePopUp(const KXGEPopupBasePtr& popUp, Callback<> removedCallback = {}, bool animated = true);
    void removeCurrentPopUp(Callback<> removedCallback = {}) {
        removePopUp(currentPopup(), std::move(removedCallback));
    }
    /// Closes what offers something that no longer holds.
    void removeOutdated();
    /// Closes every popup at once, without animations, events or callbacks.
    void disposeAll();

    /// Null when there is none.
    KXGEPopupBasePtr currentPopup() const { return _stack.empty() ? nullptr : _stack.back(); }
    /// The one on top when it can be answered. Null also while it waits for a newer one to leave.
    KXGEPopupBasePtr openPopup() const;
    /// Nothing is on the screen, also nothing that still leaves.
    bool isEmpty() const;

private:
    void awaitReader(const KXGEPopupBase& popUp);
    void coverCurrentPopup();
    void onShown(const KXGEPopupBasePtr& popUp);
    void onHidden(const KXGEPopupBasePtr& popUp);
    void onRequestClose(Event& event);
    lattice::DisplayObjectPtr showOverlay();
    void hideOverlay();
    void onOverlayTouch(Event& event);

    std::vector<KXGEPopupBasePtr> _stack;
    std::shared_ptr<lattice::Quad> _overlay;
    std::shared_ptr<lattice::Quad>
        _unread; // lies over all popups, and takes the touches, until they are read
    lattice::AnimationPtr _reading;
};

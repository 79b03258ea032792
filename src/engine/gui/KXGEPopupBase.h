#pragma once

#include "engine/screens/Offer.h"
#include "platform/lattice/Sprite.h"

/// What the popup stack shows. The content is built when the popup first comes to the screen, so that its
/// fields can be set before.
class KXGEPopupBase : public lattice::Sprite {
public:
    // Told on the popup itself
    static constexpr auto ADD_EVENT = "addEvent";         // on the screen, not animated yet
    static constexpr auto ADDED_EVENT = "addedEvent";     // shown
    static constexpr auto REMOVE_EVENT = "removeEvent";   // about to leave
    static constexpr auto REMOVED_EVENT = "removedEvent"; // hidden
    static constexpr auto REQUEST_CLOSE_EVENT = "requestCloseEvent";
    static constexpr double MIN_WIDTH = 50, MIN_HEIGHT = 50;

    /// Only an open popup is acted upon: closed by a touch beside it or by the back key, explained by a
    /// lesson.
    enum class State { OPENING, OPEN, CLOSING };
    State state = State::OPENING; // the popup manager's
    bool closeOnOverlayTouch = true;
    OfferPtr offer; // the popup goes when it no longer holds; null for one that offers nothing
    double positionOffsetX = 0, positionOffsetY = 0; // from the stage's centre

    // 0 until set. A height that nobody sets is that of the content.
    double popUpWidth() const { return _popUpWidth; }
    double popUpHeight() const { return _popUpHeight; }
    void setPopUpWidth(double width) { resize(_popUpWidth, std::max(width, MIN_WIDTH)); }
    void setPopUpHeight(double height) { resize(_popUpHeight, std::max(height, MIN_HEIGHT)); }
    /// Lies behind the content, as large as the popup.
    void setBackgroundImage(lattice::DisplayObjectPtr image);

    /// It has a button that closes it, so the device's back key may do the same.
    virtual bool showExit() const { return false; }
    /// What that button does.
    virtual void exit() { requestClose(); }
    /// Asks to be closed. Nothing happens before the popup is completely shown.
    virtual void requestClose() { dispatchEvent(REQUEST_CLOSE_EVENT); }
    /// Comes after the popup was put into the middle.
    virtual void reposition();

    // How it comes and goes
    virtual void resetAnimation() {}
    virtual void showAnimation(Callback<> complete) { complete(); }
    virtual void hideAnimation(Callback<> complete) { complete(); }

protected:
    void init() override;
    virtual void initializeContent() {}

    lattice::SpritePtr _contentContainer = make<lattice::Sprite>();

private:
    void initialize();
    void resize(double& length, double value);
    void updateBackground();

    lattice::SpritePtr _backgroundContainer = make<lattice::Sprite>();
    lattice::DisplayObjectPtr _backgroundImage;
    double _popUpWidth = 0, _popUpHeight = 0;
    bool _isInitialized = false;
};
using KXGEPopupBasePtr = std::shared_ptr<KXGEPopupBase>;

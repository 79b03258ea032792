#pragma once

#include "platform/lattice/Sprite.h"

namespace controls {

using lattice::DisplayObject;
using lattice::DisplayObjectPtr;

/// Shows objects above the content of a root container. A modal one has an overlay below it, which covers the
/// stage and takes the touches.
class PopUpLayer : public Object {
public:
    /// The application's one.
    static PopUpLayer& get();

    void setRoot(const lattice::SpritePtr& root) { _root = root; }
    /// Asked at every modal addition. It may hand out the same overlay each time, which then belongs to the
    /// popup that was added last.
    void setOverlayFactory(std::function<DisplayObjectPtr()> createOverlay) {
        _createOverlay = std::move(createOverlay);
    }

    /// On top of all others; one that is shown already moves there.
    void add(const DisplayObjectPtr& popup, bool isModal = true, bool isCentred = true);
    /// Also takes its overlay. Harmless for what is not there.
    void remove(const DisplayObjectPtr& popup, bool dispose = false);
    bool isPopUp(const DisplayObject* object) const;
    bool isEmpty() const { return _popups.empty(); }
    /// The overlay stays when its popup goes. Who keeps it removes it.
    void keepOverlay(const DisplayObject* overlay);

private:
    struct Shown {
        DisplayObjectPtr popup, overlay;
    };
    std::vector<Shown>::const_iterator find(const DisplayObject* popup) const;
    void onRemoved(Event& removed);
    void forget(const DisplayObject* popup);

    std::weak_ptr<lattice::Sprite> _root;
    std::function<DisplayObjectPtr()> _createOverlay;
    std::vector<Shown> _popups;
};

}

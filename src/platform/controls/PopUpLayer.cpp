/*
 * Keeps a record of each shown popup with its overlay, both of them children of a root that is
 * held weakly. add() puts the overlay and then the popup on top of the root's children. Whether a
 * popup goes through remove() or leaves the stage in another way, forget() drops its record and
 * takes the overlay along, unless keepOverlay() has parted the two.
 */
#include "platform/controls/PopUpLayer.h"

#include "platform/lattice/Layer.h"
#include "platform/lattice/Quad.h"
#include "platform/lattice/Stage2D.h"

namespace controls {

PopUpLayer& PopUpLayer::get() {
    static const auto& layer = *new std::shared_ptr<PopUpLayer>(make<PopUpLayer>()); // outlives all popups
    return *layer;
}

std::vector<PopUpLayer::Shown>::const_iterator PopUpLayer::find(const DisplayObject* popup) const {
    return std::find_if(_popups.begin(), _popups.end(),
                        [&](const Shown& shown) { return shown.popup.get() == popup; });
}

bool PopUpLayer::isPopUp(const DisplayObject* object) const {
    return find(object) != _popups.end();
}

void PopUpLayer::add(const DisplayObjectPtr& popup, bool isModal, bool isCentred) {
    const auto root = _root.lock();
    if (!root) throw Error("The popups have no root");
    Shown shown{popup, nullptr};
    // A popup that is shown already loses its old record and overlay first, so it is never listed
    // twice.
    forget(popup.get());
    const auto stage = root->stage();
    if (isModal) {
        shown.overlay = _createOverlay ? _createOverlay() : make<lattice::Quad>(1, 1, 0, 0);
        // The factory may return an overlay that an older popup still has. That popup lets go of
        // it here, or closing it would uncover the newer one.
        keepOverlay(shown.overlay.get());
        if (stage) shown.overlay->setSize(stage->width(), stage->height());
        root->addChild(shown.overlay);
        if (const auto layer = lattice::Layer::current())
            layer->cancelTouches(); // they were for what it covers
    }
    _popups.push_back(shown);
    root->addChild(popup);
    popup->addEventListener("removedFromStage", this, &PopUpLayer::onRemoved);

    if (!isCentred || !stage) return;
    // The bounds may not begin at the popup's own position. With x 0, bounds from -20 and a width
    // of 200 on a stage of 800, x becomes 320 and the visible left edge 300.
    const Rectangle extent = popup->bounds(root.get());
    popup->setPosition(popup->x() - extent.x + (stage->width() - extent.width) / 2,
                       popup->y() - extent.y + (stage->height() - extent.height) / 2);
}

void PopUpLayer::remove(const DisplayObjectPtr& popup, bool dispose) {
    // A popup that isn't listed is left alone, and not disposed either.
    if (!isPopUp(popup.get())) return;
    // Forgotten first, so the "removedFromStage" that follows finds no record.
    forget(popup.get());
    popup->removeFromParent();
    if (dispose) popup->dispose();
}

void PopUpLayer::keepOverlay(const DisplayObject* overlay) {
    for (Shown& shown : _popups)
        if (shown.overlay.get() == overlay) shown.overlay.reset();
}

void PopUpLayer::onRemoved(Event& removed) {
    forget(dynamic_cast<DisplayObject*>(removed.target));
}

void PopUpLayer::forget(const DisplayObject* popup) {
    const auto found = find(popup);
    if (found == _popups.end()) return;
    // The copy outlives the erased record and holds the overlay until it is removed.
    const Shown gone = *found;
    _popups.erase(found);
    if (gone.overlay) gone.overlay->removeFromParent();
}

}

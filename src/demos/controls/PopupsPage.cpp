/*
 * Demonstrates popups that stack, each able to open the next or close itself. showPopups sets the
 * root and the overlay of the shared PopUpLayer, which has to happen before the first openPopup.
 * From then on the buttons drive everything through their listeners.
 */
#include "demos/controls/Pages.h"

#include "platform/controls/LayoutGroup.h"
#include "platform/controls/PopUpLayer.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Juggler.h"
#include "platform/lattice/Quad.h"
#include "platform/lattice/Scale3Image.h"
#include "platform/lattice/Tween.h"

namespace demos {

using namespace controls;

namespace {

void openPopup(Gui& gui, int number) {
    const auto popup = make<LayoutGroup>(AnchorLayout());
    popup->setSize(560, 300);
    popup->addChild(make<lattice::Scale3Image>(gui.texture("bg_popup_general"), 91, 2,
                                               lattice::Scale3Image::Direction::VERTICAL),
                    {.left = 0, .right = 0, .top = 0, .bottom = 0});
    popup->addChild(Gui::label("Popup " + std::to_string(number), Gui::format(36, 0xFFFFFF)),
                    {.top = 60, .horizontalCenter = 0});
    const auto more = gui.button("blue", "One more"), close = gui.button("red", "Close");
    // Opens the next popup above this one, which stays. The Gui is held by reference and has to
    // outlive all popups.
    more->addEventListener("triggered", popup.get(), [&gui, number] { openPopup(gui, number + 1); });
    // A plain pointer, since a shared one held by the popup's own button would keep the popup
    // alive for good. Ownership is taken up again only for the call to remove.
    close->addEventListener("triggered", popup.get(), [popup = popup.get()] {
        PopUpLayer::get().remove(std::static_pointer_cast<DisplayObject>(popup->shared_from_this()), true);
    });
    popup->addChild(more, {.left = 40, .bottom = 50});
    popup->addChild(close, {.right = 40, .bottom = 50});
    // Comes before the shift below, which starts from the position that the popup has in the
    // layer.
    PopUpLayer::get().add(popup);

    // Grows from its middle.
    popup->setPosition(popup->x() + 280, popup->y() + 150 + 40 * number);
    // Half of 560 by 300. The position was moved by the same amount, so at full size the popup
    // covers its old place, only 40 lower per number: the second one stands 80 lower.
    popup->setPivot(280, 150);
    popup->setScale(0);
    // The easing goes a little beyond full size before it settles at 1.
    const auto growth = make<lattice::Tween>(popup, 0.3, "easeOutBack");
    growth->animate(lattice::SCALE, 1);
    lattice::juggler().add(growth);
}

}

void showPopups(Gui& gui) {
    const auto root = make<lattice::Sprite>();
    gui.stage().addChild(root);
    PopUpLayer::get().setRoot(root);
    const auto overlay = make<lattice::Quad>(1, 1, 0, 0.7);
    // Returns the same quad on every call, so stacked popups share one overlay and do not darken
    // the stage more with each one.
    PopUpLayer::get().setOverlayFactory([overlay] { return overlay; });
    const auto button = gui.button("yellow", "Open a popup", 400);
    button->setPosition(120, 100);
    button->addEventListener("triggered", button.get(), [&gui] { openPopup(gui, 1); });
    root->addChild(button);
    openPopup(gui, 1);
}

}

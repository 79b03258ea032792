/*
 * Lets the user try a button, a draggable gem and a field for taps and swipes. One caption at the
 * top reports presses, taps and swipes; its pointer is copied into those three callbacks, so each
 * can replace the text. The gem reports nothing and just follows the touch.
 */
#include "demos/lattice/Pages.h"
#include "demos/lattice/Samples.h"

#include "platform/lattice/Button.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Quad.h"
#include "platform/lattice/Swipe.h"
#include "platform/lattice/Tap.h"

namespace demos {

using namespace lattice;

namespace {

std::shared_ptr<Button> button(const std::string& text, double x, double y) {
    const auto made = make<Button>(frameTexture(), text);
    // Starts from the label's present format so that the settings not named here are kept. The
    // changes act on a local copy and reach the label through setFormat.
    TextFormat format = made->label()->format();
    format.font = "ExoSemiBold";
    format.size = 22;
    format.color = 0xFFFFFF;
    made->label()->setFormat(format);
    made->setPosition(x, y);
    return made;
}

}

void showTouches(Sprite& page) {
    page.addChild(make<Quad>(640, 1136, 0x0A1028));
    const auto news = caption("Press, drag, tap and swipe", 20, 20);
    page.addChild(news);

    const auto press = button("Press", 20, 60);
    press->addEventListener("triggered", press.get(), [news] { news->setText("The button was pressed"); });
    page.addChild(press);
    const auto disabled = button("Disabled", 160, 60);
    disabled->setEnabled(false);
    page.addChild(disabled);

    const auto gem = make<Image>(gemTexture(0xF5C542));
    gem->setPosition(320, 65);
    // The gem's position is in its parent's coordinates, so the movement is asked for in the same
    // space and can simply be added. The plain pointer keeps the listener from holding its own gem
    // alive.
    gem->addEventListener("touch", gem.get(), [gem = gem.get()](Event& event) {
        const Point step = static_cast<TouchEvent&>(event).movement(gem->parent().get());
        gem->setPosition(gem->x() + step.x, gem->y() + step.y);
    });
    page.addChild(gem);
    page.addChild(caption("Drag the gem", 420, 95, 200));

    const auto field = make<Quad>(600, 300, 0x123A6B);
    field->setPosition(20, 180);
    page.addChild(field);
    make<Tap>(field,
              [news](Tap& tap) { news->setText(format("Tapped at %d, %d", tap.place().x, tap.place().y)); });
    make<Swipe>(field, [news](Swipe& swipe) {
        news->setText(format("Swiped by %d, %d", swipe.offset().x, swipe.offset().y));
    });
    page.addChild(caption("Tap or swipe here", 40, 200));
}

}

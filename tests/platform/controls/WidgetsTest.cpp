/*
 * Checks the small controls one by one: buttons, labels, progress bars, image loaders, text inputs
 * and popups. Fingers and keys are sent through the stage, so what lies on top or holds the focus
 * decides who gets them. Sizes are read either at once, where the control measures itself on
 * demand, or after a layout or frame. PopUpLayer is one shared object, so tests that use it set
 * its root and overlay factory first.
 */
#include "platform/controls/Button.h"
#include "platform/controls/ImageLoader.h"
#include "platform/controls/Label.h"
#include "platform/controls/PopUpLayer.h"
#include "platform/controls/ProgressBar.h"
#include "platform/controls/TextInput.h"
#include "platform/lattice/Quad.h"
#include "platform/lattice/Swipe.h"
#include "platform/lattice/Texture.h"
#include "platform/runtime/File.h"
#include "tests/platform/lattice/LayerTest.h"

#include <SDL2/SDL_image.h>

namespace controls {

using lattice::Quad;
using testing::ElementsAre;
using testing::IsEmpty;

struct WidgetsTest : LayerTest {
    void tap(Point place) {
        touch(Phase::BEGAN, place);
        touch(Phase::ENDED, place);
    }
};

TEST_F(WidgetsTest, AButtonShowsItsStateAndIsTriggeredByAWholePress) {
    const auto group = add(make<lattice::Sprite>());
    const auto button = make<Button>();
    const DisplayObjectPtr up = make<Quad>(220, 86), down = make<Quad>(10, 10), extra = make<Quad>(500, 9);
    button->setSkin(up);
    button->setSkin(down, states::DOWN);
    button->addChild(extra);
    group->addChild(button);
    button->addEventListener("triggered", button.get(), [&] { note("triggered"); });
    group->addEventListener("triggered", group.get(), [&] { note("bubbled"); });
    // The skin gives the width; the child of 500 doesn't widen the button and stays above the
    // skin.
    EXPECT_EQ(button->width(), 220);
    EXPECT_EQ(button->childAt(1), extra);

    touch(Phase::BEGAN, {100, 40});
    EXPECT_EQ(button->childAt(0), down);
    // The skin for another state is stretched to the size of the first, so the button doesn't
    // shrink to 10 under the finger.
    EXPECT_EQ(down->width(), 220);
    // Far below the height of 86: the button shows its normal state again, and lifting the finger
    // here triggers nothing.
    touch(Phase::MOVED, {100, 400});
    EXPECT_EQ(button->childAt(0), up);
    touch(Phase::ENDED, {100, 400});
    EXPECT_THAT(told, IsEmpty());
    tap({100, 40});
    // The group's listener has noted nothing, so the event doesn't bubble. A plain button isn't
    // selected by a press either.
    EXPECT_THAT(told, ElementsAre("triggered"));
    EXPECT_FALSE(button->isSelected());

    button->setEnabled(false);
    // Lies behind the disabled button and would note a touch that reaches it. A disabled button
    // triggers nothing but still keeps the finger from what is below.
    const auto below = make<Quad>(640, 640);
    below->addEventListener("touch", below.get(), [&] { note("fell through"); });
    group->addChildAt(below, 0);
    tap({100, 40});
    EXPECT_EQ(told.size(), 1U);
}

TEST_F(WidgetsTest, AButtonTakesTheSizeOfItsContentOrTheOneItIsGiven) {
    const auto button = make<Button>();
    button->setIcon(make<Quad>(30, 40));
    button->setPaddings(5, 10, 5, 10);
    // The icon of 30 by 40 plus 10 on the left and right and 5 above and below gives 50 by 50.
    EXPECT_EQ(button->width(), 50);
    EXPECT_EQ(button->height(), 50);
    button->setLabel("Engage");
    EXPECT_GT(button->width(), 70);
    const DisplayObjectPtr skin = make<Quad>(20, 20);
    button->setSkin(skin);
    button->setSize(400, 90);
    layoutNow(button);
    // A size that was set wins over icon, label and skin, and the skin is stretched to it.
    EXPECT_EQ(skin->width(), 400);
}

TEST_F(WidgetsTest, ALabelGrowsWithItsText) {
    const auto label = make<Label>("Gloam");
    const double line = label->height(), word = label->width();
    label->setText("Gloam  "); // blanks count
    EXPECT_GT(label->width(), word);
    label->setText("Gloam shard ship crew dusk stone night star");
    label->setWordWrap(true);
    label->setWidth(word * 2);
    // The text has to break into three lines or more at this width, while the width stays as set
    // and no longer follows the text.
    EXPECT_GE(label->height(), line * 3);
    EXPECT_EQ(label->width(), word * 2);

    // Fields may come from a table; a name the renderer doesn't know is passed over and must not
    // throw.
    TextRenderer::FIELDS.assign(*label->renderer(),
                                Value::newTable({{"isHTML", true}, {"wordWrap", false}, {"unknown", 1}}));
    label->setText("a <a href=\"x\">link</a>");
    EXPECT_EQ(label->renderer()->shownText(), "a link");
    // A point left of the text belongs to no character, which is told by -1.
    EXPECT_EQ(label->renderer()->characterAt({-5, 5}), -1);
    // Positions count the shown text without its tags: in "a link" character 3 is the i, and the
    // link's tag is the one open there.
    EXPECT_EQ(label->renderer()->tagBefore(3), "a href=\"x\"");
}

TEST_F(WidgetsTest, AProgressBarFillsFromItsEmptyLength) {
    const struct {
        // The fill grows from its empty length to the bar's 104. For the first row this is 1 +
        // (104 - 1) * 0.45 = 47.35. Values outside the range count as its nearest end, so 12 of 10
        // fills 104 and 1 in 5 to 10 fills nothing. A range without extent also gives 0 and must
        // not divide by zero.
        Axis direction;
        double empty, minimum, maximum, value, filled;
    } CASES[] = {
        {VERTICAL, 1, 0, 10, 4.5, 47.35}, {HORIZONTAL, 0, 0, 10, 5, 52}, {HORIZONTAL, 0, 5, 5, 5, 0},
        {HORIZONTAL, 0, 0, 10, 12, 104},  {VERTICAL, 0, 5, 10, 1, 0},
    };
    for (const auto& expected : CASES) {
        const auto bar = make<ProgressBar>(expected.direction);
        const DisplayObjectPtr fill = make<Quad>(1, 1);
        // Has to come before setFillSkin, because the size the skin has then is taken as the empty
        // length.
        fill->setSize(expected.empty, expected.empty);
        // Set before its limits on purpose: the fill must come out right whatever the order.
        bar->setValue(expected.value);
        bar->setFillSkin(fill);
        bar->setSize(104, 104);
        bar->setMinimum(expected.minimum);
        bar->setMaximum(expected.maximum);
        bar->validate();
        const bool isVertical = expected.direction == VERTICAL;
        EXPECT_NEAR(isVertical ? fill->height() : fill->width(), expected.filled, 1e-9);
        // A vertical bar fills from the bottom, so its fill starts at 104 - 47.35 = 56.65 in the
        // first row.
        EXPECT_NEAR(isVertical ? fill->y() : fill->x(), isVertical ? 104 - expected.filled : 0, 1e-9);
    }
}

TEST_F(WidgetsTest, AnImageLoaderTellsWhenItsPictureHasASize) {
    const auto loader = add(make<ImageLoader>());
    loader->addEventListener("complete", loader.get(), [&] { note(toText(loader->height())); });
    loader->setWidth(100);
    loader->setSource(lattice::Texture::fromColor(50, 20, 0));
    // Even a texture that is ready isn't told at once. The event waits for the layout, when the
    // height follows from the given width: 20 * 100 / 50 = 40.
    EXPECT_THAT(told, IsEmpty());
    layer->advance(0.01);
    EXPECT_THAT(told, ElementsAre("40"));

    setTracing(false);
    runtime::File("app-storage:/broken.png").write("no picture");
    SDL_Surface* face = SDL_CreateRGBSurfaceWithFormat(0, 10, 30, 32, SDL_PIXELFORMAT_ABGR8888);
    IMG_SavePNG(face, runtime::File("app-storage:/face.png").path().c_str());
    SDL_FreeSurface(face);
    // The good picture comes last, so it also shows that the failed sources before it don't block
    // the loader. At 10 by 30 it becomes 300 high for the width of 100.
    for (const char* path :
         {"app-storage:/missing.png", "app-storage:/broken.png", "", "app-storage:/face.png"}) {
        loader->setSource(path);
        // A new source drops the old picture immediately, so no outdated size can be read while it
        // loads.
        EXPECT_EQ(loader->height(), 0);
        application->step(10);
        layer->advance(0.01);
    }
    setTracing(true);
    EXPECT_THAT(told, ElementsAre("40", "300"));
}

TEST_F(WidgetsTest, ATextInputTakesTheKeysWhileItHasTheFocus) {
    const auto input = add(make<TextInput>(), 50, 50);
    input->setSize(300, 60);
    input->setDisplayAsPassword(true);
    const auto screen = application->stage();
    const auto type = [&](const char* text) { screen->dispatchEvent("textInput", false, text); };
    // Sent before the input has the focus, so it must not get into the text.
    type("x");
    tap({100, 80});
    type("Ví");
    type("é");
    // Removes the whole é, though it takes two bytes in UTF-8; cutting one byte would leave broken
    // text. The text stays readable to the program although it is displayed as a password.
    runtime::KeyEvent backspace(8, "editKey");
    screen->dispatchEvent(backspace);
    EXPECT_EQ(input->text(), "Ví");
    EXPECT_TRUE(screen->isTyping());
    add(make<Quad>(640, 20));
    // A touch on something else takes the focus away, and the x typed next is lost.
    tap({100, 10});
    type("x");
    EXPECT_EQ(input->text(), "Ví");
    EXPECT_FALSE(screen->isTyping());

    input->setFocus();
    runtime::KeyEvent tab(9, "editKey");
    screen->dispatchEvent(tab);
    EXPECT_FALSE(screen->isTyping()) << "what follows may be meant for the next field";

    input->setFocus();
    // An input that leaves the stage has to give up the focus, or the stage would go on typing
    // into something nobody sees.
    input->removeFromParent();
    EXPECT_FALSE(screen->isTyping());
}

TEST_F(WidgetsTest, AButtonThatIsCoveredUnderTheFingerIsNotTriggered) {
    const auto button = add(make<Button>());
    button->setSkin(make<Quad>(220, 86));
    button->addEventListener("triggered", button.get(), [&] { note("triggered"); });
    touch(Phase::BEGAN, {100, 40});
    // Now on top, so the finger ends on this cover. The button has seen the start of the press but
    // must not count it as a whole one.
    add(make<Quad>(640, 640));
    touch(Phase::ENDED, {100, 40});
    EXPECT_THAT(told, IsEmpty());
}

TEST_F(WidgetsTest, WhatAFingerHasBegunEndsBelowAPopup) {
    const auto button = add(make<Button>());
    button->setSkin(make<Quad>(220, 86));
    button->addEventListener("triggered", button.get(), [&] { note("triggered"); });
    const auto board = add(make<Quad>(200, 200), 0, 300);
    // Nothing keeps the returned object here.
    make<lattice::Swipe>(board, [&](lattice::Swipe&) { note("swiped"); });
    touch(Phase::BEGAN, {100, 40}, 0);
    touch(Phase::BEGAN, {100, 400}, 1);
    PopUpLayer& popups = PopUpLayer::get();
    popups.setRoot(add(make<lattice::Sprite>()));
    popups.setOverlayFactory({});
    // The popup is centred and covers neither finger, and there is no overlay. Opening it is
    // enough to end both the press and the swipe that were begun below.
    popups.add(make<Quad>(100, 100));
    touch(Phase::ENDED, {100, 40}, 0);
    // Moves by 80 along the board, a way that could have been a swipe before the popup came.
    touch(Phase::MOVED, {180, 400}, 1);
    EXPECT_THAT(told, IsEmpty());
}

TEST_F(WidgetsTest, PopupsShareOneOverlay) {
    const auto root = add(make<lattice::Sprite>());
    const DisplayObjectPtr overlay = make<Quad>(1, 1), first = make<Quad>(100, 100),
                           second = make<Quad>(200, 50);
    PopUpLayer& popups = PopUpLayer::get();
    popups.setRoot(root);
    popups.setOverlayFactory([&] { return overlay; });
    popups.add(first);
    // Centred on the stage of 640 by 1136: (640 - 100) / 2 = 270 and (1136 - 100) / 2 = 518. The
    // overlay of 1 by 1 is stretched to cover the stage.
    EXPECT_EQ(first->x(), 270);
    EXPECT_EQ(first->y(), 518);
    EXPECT_EQ(overlay->height(), 1136);
    popups.add(second);
    // The one overlay moves up to lie just below the newest popup, so the first popup is covered
    // as well.
    EXPECT_THAT(root->children(), ElementsAre(first, overlay, second));
    popups.remove(first);
    EXPECT_THAT(root->children(), ElementsAre(overlay, second));
    // Adding a popup that is already open must not list it twice.
    popups.add(second);
    EXPECT_THAT(root->children(), ElementsAre(overlay, second));

    overlay->removeFromParent(); // faded out already
    // Works although the overlay has already left the root. The second argument has the popup
    // disposed of, and removing it once more does nothing.
    popups.remove(second, true);
    popups.remove(second);
    EXPECT_TRUE(second->disposed());
    popups.add(first);
    first->dispose(); // without the layer
    // A popup that is disposed of directly has to vanish from the layer's own list too, and as the
    // last one it takes the overlay with it.
    EXPECT_FALSE(popups.isPopUp(first.get()));
    EXPECT_EQ(root->numChildren(), 0U);
}

}

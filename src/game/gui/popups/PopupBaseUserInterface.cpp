/*
 * Draws the frame once and animates it from a low strip to its full height, while the content sits
 * in a container inside it. drawInitialUI() puts the frame into the popup; resetAnimation(),
 * showAnimation() and hideAnimation() work on that frame, so the drawing has to come first.
 * changeTypePopup() keeps the frame and swaps only what the container holds, then runs the drawing
 * and updating steps again.
 */
#include "game/gui/popups/PopupBaseUserInterface.h"

#include "animations/ChangeHeightAnimation.h"
#include "animations/shortcuts.h"
#include "engine/text/KXGETextManager.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/buttons/skinnedButton.h"
#include "game/gui/util/fit.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Scale3Image.h"

using Names = VXAssetsManager;

namespace {

constexpr double CLOSED_HEIGHT = 184;
constexpr double UNIT = 0.25; // seconds
// That is 0.375 s to appear and 0.125 s for old content to go.
constexpr double SHOW_SECONDS = 1.5 * UNIT, FADE_OUT_SECONDS = UNIT / 2;

}

PopupBaseUserInterface::PopupBaseUserInterface(AssetManagerPtr assetManager, Type type)
    : PopupBase(std::move(assetManager)), _type(type) {
    setPopUpWidth(610);
    // The frame opens to 40 less than this, so 540 gives a frame of 500.
    setPopUpHeight(540);
}

void PopupBaseUserInterface::drawInitialUI() {
    PopupBase::drawInitialUI();
    // changeTypePopup() comes through here again with the frame still in place; without the check
    // a second frame would be put over the first.
    if (!_frame) drawFrame();
}

void PopupBaseUserInterface::drawFrame() {
    _frame = make<controls::LayoutGroup>(controls::AnchorLayout());
    _frame->setSize(FRAME_WIDTH, CLOSED_HEIGHT);
    const auto background = _background.value_or(lattice::Scale3Textures{
        texture(Names::POPUP_IMAGE_BG), 91, 2, lattice::Scale3Textures::Direction::VERTICAL});
    const controls::Anchors everywhere{.left = 0, .right = 0, .top = 0, .bottom = 0};
    _frame->addChild(make<lattice::Scale3Image>(background), everywhere);
    _frame->addChild(make<lattice::Image>(texture(Names::POPUP_IMAGE_UP)),
                     {.top = -42, .horizontalCenter = 0});
    _frame->addChild(make<lattice::Image>(texture(Names::POPUP_IMAGE_DOWN)),
                     {.bottom = -40, .horizontalCenter = 0});
    // Added after the ground and both ornaments, so that content lies above them. The exit button
    // follows later and stays above the content, even above what is put into the container
    // afterwards.
    _frame->addChild(_container, everywhere);
    if (_showExit) drawExitButton();
    _containerPopup->addChild(_frame, {.horizontalCenter = 0, .verticalCenter = 0});
}

controls::LayoutGroupPtr PopupBaseUserInterface::createTitle(const std::string& text) {
    constexpr double WIDTH = 490, HEIGHT = 92;
    const auto title = KXGETextManager::getLabel("dosis_semibold_44_blue_dark", "center");
    title->setText(text);
    fitWidth(title, WIDTH);
    const auto band = make<controls::LayoutGroup>(controls::AnchorLayout());
    band->setSize(WIDTH, HEIGHT);
    band->addChild(title, {.horizontalCenter = 0, .verticalCenter = 0});
    return band;
}

void PopupBaseUserInterface::drawExitButton() {
    const auto button = skinnedButton(Names::BTN_RED_X, _assetManager);
    button->addEventListener("triggered", this, &PopupBaseUserInterface::exit);
    _frame->addChild(button, {.right = -20, .top = -50});
}

void PopupBaseUserInterface::addChildToContainer(const lattice::DisplayObjectPtr& child,
                                                 const controls::Anchors& anchors) {
    _container->addChild(child, anchors);
}

// Never lowers the popup: at 540, a call with 600 raises it and one with 500 does nothing. The
// frame keeps its height here; the animations read frameHeight() when they start, so content has
// to call this before them.
void PopupBaseUserInterface::growTo(double height) {
    if (height <= popUpHeight()) return;
    setPopUpHeight(height);
    _containerPopup->setHeight(height);
}

void PopupBaseUserInterface::resetAnimation() {
    _frame->setAlpha(0);
    _frame->setHeight(CLOSED_HEIGHT);
}

// The frame is at full height after 0.25 s, but the fade takes 0.375 s, and it is the fade that
// reports completion.
void PopupBaseUserInterface::showAnimation(Callback<> complete) {
    fadeAnimation(_frame, SHOW_SECONDS, 1, {.onComplete = std::move(complete)});
    make<ChangeHeightAnimation>(_frame, UNIT, static_cast<int>(frameHeight()));
    playShowSound();
}

void PopupBaseUserInterface::hideAnimation(Callback<> complete) {
    constexpr double CLOSED_SCALE = 0.8; // frame, texts and pictures go together
    // The popup may still be opening. Its fade on the frame would otherwise run on beside the one
    // that now takes the whole popup away.
    lattice::juggler().removeTweens(_frame.get());
    scaleFadeAnimation(shared(this), UNIT, CLOSED_SCALE, 0,
                       {.transition = "easeIn", .onComplete = std::move(complete)});
    playHideSound();
}

// The new type is set only when the old content has faded and been disposed of, and before
// drawInitialUI(), because subclasses choose their content by it. Tweens left on the container
// from an earlier change are dropped first, so that two fades don't pull at it together.
void PopupBaseUserInterface::changeTypePopup(Type newType) {
    lattice::juggler().removeTweens(_container.get());
    fadeAnimation(_container, FADE_OUT_SECONDS, 0,
                  {.onComplete = guard(this, [this, newType] {
                       _container->disposeChildren();
                       _type = newType;
                       drawInitialUI();
                       _containerPopup->setHeight(popUpHeight()); // the former content may have needed more
                       updateUI();
                       reposition();
                       // Comes after updateUI(), since new texts may have raised the popup through
                       // growTo() and the frame must open to that height.
                       make<ChangeHeightAnimation>(_frame, UNIT, static_cast<int>(frameHeight()));
                       fadeAnimation(_container, SHOW_SECONDS, 1);
                   })});
}

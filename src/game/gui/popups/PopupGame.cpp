/*
 * Gives a popup its panel, title and red X, and lets it spring open and shut by scaling and fading
 * the whole popup. The drawing helpers stack their parts in the order of the calls, so the panel
 * has to come before the title and the X. init() listens for touches on the popup and hands each
 * finished one to onContentPopupTouch().
 */
#include "game/gui/popups/PopupGame.h"

#include "animations/shortcuts.h"
#include "engine/text/KXGETextManager.h"
#include "game/catalogue/TextureNames.h"
#include "game/gui/buttons/skinnedButton.h"
#include "game/gui/util/fit.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Scale9Image.h"
#include "platform/lattice/TouchEvent.h"

namespace {

constexpr double SCALE_SECONDS = 0.3;
constexpr double EXIT_OVERHANG = 20; // over the corner

}

void PopupGame::init() {
    PopupBase::init();
    addEventListener("touch", this, [this](Event& event) {
        const auto* touch = dynamic_cast<lattice::TouchEvent*>(&event);
        // Only the end of a touch counts; the same tap also brings events for its earlier phases.
        if (touch && touch->phase == lattice::TouchPhase::ENDED) onContentPopupTouch();
    });
}

void PopupGame::drawPanel(const char* textureName) {
    constexpr double TOP = 90, BOTTOM = 20; // keep their height
    const auto picture = texture(textureName);
    // Only a strip 2 wide in the middle is stretched sideways, and only the part between TOP and
    // BOTTOM in height. A picture of 200 by 300 gives a centre at 99, 90 that measures 2 by 190.
    // Without a picture the rectangle stays empty, so that no size is read from null.
    const Rectangle centre =
        picture ? Rectangle{picture->width() / 2 - 1, TOP, 2, picture->height() - TOP - BOTTOM} : Rectangle();
    addChildToContainer(make<lattice::Scale9Image>(picture, centre),
                        {.left = 0, .right = 0, .top = 0, .bottom = 0});
}

void PopupGame::drawTitle(const std::string& title, const char* format) {
    constexpr double PLATE_MIDDLE = 38, MARGIN = 40;
    const auto label = KXGETextManager::getLabel(format, "center");
    label->setText(title);
    // The anchor counts from the middle of the popup. At a height of 500 the offset is -212, which
    // puts the title's middle 38 below the top edge.
    addChildToContainer(label, {.horizontalCenter = 0, .verticalCenter = PLATE_MIDDLE - popUpHeight() / 2});
    fitWidth(label, popUpWidth() - 2 * MARGIN);
}

void PopupGame::showAnimation(Callback<> complete) {
    // The animation only knows its targets, so the popup has to be put at nothing first.
    // "easeOutBack" then carries it a little past full size before it settles.
    setScale(0);
    setAlpha(0);
    scaleFadeAnimation(shared(this), SCALE_SECONDS, 1, 1,
                       {.transition = "easeOutBack", .onComplete = std::move(complete)});
}

void PopupGame::hideAnimation(Callback<> complete) {
    scaleFadeAnimation(shared(this), SCALE_SECONDS, 0, 0,
                       {.transition = "easeInBack", .onComplete = std::move(complete)});
}

void PopupGame::drawExitButton() {
    _buttonExit = skinnedButton(TextureNames::BTN_RED_X, _assetManager);
    _buttonExit->addEventListener("triggered", this, &PopupGame::exit);
    addChildToContainer(_buttonExit, {.right = -EXIT_OVERHANG, .top = -EXIT_OVERHANG});
}

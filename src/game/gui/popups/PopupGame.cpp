#include "game/gui/popups/PopupGame.h"

#include "animations/shortcuts.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/TouchEvent.h"

namespace {

constexpr double SECONDS = 0.3;
constexpr double EXIT_OVERHANG = 20; // over the corner

}

void PopupGame::init() {
    PopupBase::init();
    addEventListener("touch", this, [this](Event& event) {
        const auto* touch = dynamic_cast<lattice::TouchEvent*>(&event);
        if (touch && touch->phase == lattice::TouchPhase::ENDED) onContentPopupTouch();
    });
}

void PopupGame::showAnimation(Callback<> complete) {
    setScale(0);
    setAlpha(0);
    scaleFadeAnimation(shared(this), SECONDS, 1, 1,
                       {.transition = "easeOutBack", .onComplete = std::move(complete)});
}

void PopupGame::hideAnimation(Callback<> complete) {
    scaleFadeAnimation(shared(this), SECONDS, 0, 0,
                       {.transition = "easeInBack", .onComplete = std::move(complete)});
}

void PopupGame::drawExitButton() {
    _buttonExit = make<controls::Button>();
    _buttonExit->setSkin(make<lattice::Image>(texture("btn_red_x")));
    _buttonExit->setSkin(make<lattice::Image>(texture("btn_red_x_on")), controls::states::DOWN);
    _buttonExit->addEventListener("triggered", this, &PopupGame::onExitPopup);
    addChildToContainer(_buttonExit, {.right = -EXIT_OVERHANG, .top = -EXIT_OVERHANG});
}

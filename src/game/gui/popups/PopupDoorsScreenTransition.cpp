/*
 * Slides two door pictures in from the sides while a curtain darkens the stage, and slides them
 * out again. initializeContent() sizes the popup to the stage and parks the doors outside it;
 * showing and hiding then differ only in the targets they hand to slide(). The popup asks to close
 * itself when the screen manager reports a shown screen.
 */
#include "game/gui/popups/PopupDoorsScreenTransition.h"

#include "engine/screens/KXGEScreenManager.h"
#include "engine/utils/KXGESoundManager.h"
#include "game/catalogue/SoundNames.h"
#include "game/catalogue/VXAssetsManager.h"
#include "platform/tween/Tweening.h"
#include "utils/LatticeUtils.h"

namespace {

// A movement starts 0.5 s after the call and ends 1.2 s after it.
constexpr double DELAY = 0.5, SECONDS = 0.7;
constexpr double DOOR_HEIGHT = 1136;
constexpr double CURTAIN_ALPHA = 0.3;

}

void PopupDoorsScreenTransition::initializeContent() {
    const Point stage = *LatticeUtils::stageSize();
    // The size comes before the doors, because addDoor() scales and centres them by popUpHeight().
    setPopUpWidth(stage.x);
    setPopUpHeight(stage.y);
    _curtain = make<lattice::Quad>(stage.x, stage.y, 0x000000, 0);
    _contentContainer->addChild(_curtain);
    _leftDoor = addDoor(VXAssetsManager::TransitionDoorLeft);
    _rightDoor = addDoor(VXAssetsManager::TransitionDoorRight);
    _leftDoor->setX(-_leftDoor->width());
    _rightDoor->setX(stage.x);
    // Without a screen manager nothing is listened to, and the request to close has to come from
    // elsewhere.
    if (const auto screens = findModel<KXGEScreenManager>())
        screens->addEventListener(KXGEScreenManager::SCREEN_SHOWN_EVENT, this, [this] { requestClose(); });
}

lattice::ImagePtr PopupDoorsScreenTransition::addDoor(std::string_view picture) {
    const auto door = make<lattice::Image>(lattice::Texture::fromPicture(picture));
    // Doors are at least 1136 high and cover taller stages too. On a stage of 1000 they are 1136
    // high and start at -68, so they overhang equally above and below; on one of 1300 they fill it
    // from 0.
    door->setScale(std::max(DOOR_HEIGHT, popUpHeight()) / door->height());
    door->setY((popUpHeight() - door->height()) / 2);
    _contentContainer->addChild(door);
    return door;
}

void PopupDoorsScreenTransition::onDispose() {
    // The textures were made in addDoor() for these images, so they are released here. The doors
    // are null if the popup goes before its content was initialized.
    for (const auto& door : {_leftDoor, _rightDoor})
        if (door) door->texture()->dispose();
    PopupBase::onDispose();
}

void PopupDoorsScreenTransition::showAnimation(Callback<> complete) {
    KXGESoundManager::playEffect(SoundNames::SFX_CLOSE_DOOR);
    // The doors meet in the middle: with a width of 640 and a left door of 400, the left one stops
    // at -80 and the right one at 320. The intro callback runs before the popup is told that its
    // animation is over.
    slide(CURTAIN_ALPHA, popUpWidth() / 2 - _leftDoor->width(), popUpWidth() / 2,
          guard(this, [this, complete] {
              _onCompleteIntro();
              complete();
          }));
}

void PopupDoorsScreenTransition::hideAnimation(Callback<> complete) {
    KXGESoundManager::playEffect(SoundNames::SFX_OPEN_DOOR);
    slide(0, -_leftDoor->width(), popUpWidth(), std::move(complete));
}

void PopupDoorsScreenTransition::slide(double curtainAlpha, double leftX, double rightX,
                                       Callback<> complete) {
    tween::to(_curtain, SECONDS, {{lattice::ALPHA, curtainAlpha}}, {.delay = DELAY, .ease = "linear"});
    tween::to(_leftDoor, SECONDS, {{lattice::X, leftX}}, {.delay = DELAY, .ease = "cubicOut"});
    // One completion is enough for all three tweens, as they share delay and duration.
    tween::to(_rightDoor, SECONDS, {{lattice::X, rightX}},
              {.delay = DELAY, .ease = "cubicOut", .onComplete = std::move(complete)});
}

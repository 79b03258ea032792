/*
 * Puts an arrow above a place and lets it bob there. Both show() and the "created" event can start
 * the bobbing, so it begins whichever of them comes last, and a hidden arrow stays still.
 */
#include "game/gui/tutorial/TutorialArrow.h"

#include "game/catalogue/VXAssetsManager.h"
#include "platform/tween/Tweening.h"

std::shared_ptr<TutorialArrow> TutorialArrow::pointingAt(const Rectangle& place) {
    const auto arrow = make<TutorialArrow>(getModel<KXGECustomAssetManager>());
    // Centred above the place with its lower edge on the top: for x 100 and width 200 it starts at
    // 140.
    arrow->setPosition(place.x + (place.width - WIDTH) / 2, place.y - HEIGHT);
    arrow->drawInitialUI();
    arrow->show();
    return arrow;
}

void TutorialArrow::init() {
    ImageLoader::init();
    setTouchable(false);
    addEventListener("created", this, [this] {
        if (visible()) bob();
    });
}

void TutorialArrow::drawInitialUI() {
    setSource(_assetManager->getTexture(TextureNames::ARROW_RECRUIT));
}

void TutorialArrow::show() {
    setVisible(true);
    if (isCreated()) bob();
}

void TutorialArrow::hide() {
    setVisible(false);
    if (_bobbing) _bobbing->pause();
}

void TutorialArrow::bob() {
    constexpr double DEPTH = 20, SECONDS = 1;
    // The lowest point is fixed by the y of the first bob. Later calls resume the same animation,
    // so moving the arrow afterwards doesn't move its path.
    if (!_bobbing)
        _bobbing = tween::to(shared(this), SECONDS, {{lattice::Y, y() + DEPTH}},
                             {.ease = "linear", .runs = 0, .alternate = true});
    _bobbing->play();
}

/*
 * Loads one picture at a time into an asset manager of its own and shows it when the queue is
 * done. With fading, a ground can stay beneath until the picture is fully visible; without it, the
 * ground goes at once.
 */
#include "game/gui/pictures/CustomImageLoader.h"

#include "animations/shortcuts.h"
#include "engine/utils/KXGEAssetsData.h"
#include "game/gui/pictures/RectangleGraphic.h"

namespace {

// One fixed name is enough, since setSource purges the manager before each load.
constexpr auto NAME = "default";
constexpr double FADE_SECONDS = 1;

}

void CustomImageLoader::init() {
    LayoutGroup::init();
    addChild(imageLoader);
    if (_fadein) imageLoader->setAlpha(0);
    imageLoader->addEventListener("complete", this, [this] { dispatchEvent("complete"); });
}

void CustomImageLoader::addLoadingBackground(int w, int h, lattice::Color color, double alpha) {
    removeBackground();
    _background = make<RectangleGraphic>(w, h, color, alpha);
    addChildAt(_background, 0);
}

void CustomImageLoader::setSource(const std::string& assetPath) {
    // The old texture has to be off the screen before purge releases it.
    imageLoader->setSource(nullptr);
    _assets->purge();
    _assets->enqueueWithName(KXGEAssetsData::getAssetFirstExistingAbsolutePath(assetPath), NAME);
    _assets->loadQueue(guard(this, [this](double ratio) {
        if (ratio >= 1) showPicture();
    }));
}

void CustomImageLoader::showPicture() {
    imageLoader->setSource(_assets->getTexture(NAME));
    if (!_fadein) return removeBackground();
    fadeAnimation(imageLoader, FADE_SECONDS, 1, {.onComplete = guard(this, [this] { removeBackground(); })});
}

void CustomImageLoader::removeBackground() {
    // The field is emptied before the disposal, so calling this again does nothing.
    if (_background) std::exchange(_background, nullptr)->dispose();
}

void CustomImageLoader::onDispose() {
    LayoutGroup::onDispose();
    _assets->dispose();
}

/*
 * Shows two pictures one after the other on white, then calls back and stays until remove fades it
 * out. A delayed call starts the second picture, and the end of its fade calls _onFinish. The
 * pictures' textures belong to this class and go with it.
 */
#include "game/main/SplashScreen.h"

#include "game/catalogue/VXAssetsManager.h"
#include "platform/lattice/Quad.h"
#include "platform/tween/Tweening.h"

namespace {

constexpr double WQB_STANDBY_TIME = 1.5, FADE_IN_TIME = 1, FADE_OUT_TIME = 0.5; // seconds

}

void SplashScreen::init() {
    Sprite::init();
    addChild(make<lattice::Quad>(_width, _height, 0xFFFFFF));
    addPicture(VXAssetsManager::SPLASH_WQB);
    // The frame clock doesn't run yet.
    tween::delayedCall(
        WQB_STANDBY_TIME, [this] { showMaker(); }, this);
}

void SplashScreen::showMaker() {
    const auto picture = runtime::File("assets/splash_tavrune.jpg").read();
    // Without the file the start goes on at once, with the first picture still up.
    if (!picture) return _onFinish();
    const auto maker = addPicture(*picture);
    maker->setAlpha(0);
    tween::to(maker, FADE_IN_TIME, {{lattice::ALPHA, 1}}, {.onComplete = guard(this, [this] {
                                                               // The second picture covers it by now.
                                                               _pictures.front()->setAlpha(0);
                                                               _onFinish();
                                                           })});
}

lattice::ImagePtr SplashScreen::addPicture(std::string_view bytes) {
    const auto picture = make<lattice::Image>(lattice::Texture::fromPicture(bytes));
    picture->setScale(_width / picture->width());
    // A picture 400 high on a screen of 960 starts at 280; a taller one is cut evenly above and
    // below.
    picture->setY((_height - picture->height()) / 2);
    addChild(picture);
    return _pictures.emplace_back(picture);
}

void SplashScreen::remove() {
    const auto end = guard(this, [this] {
        removeFromParent();
        dispose();
    });
    tween::to(shared(this), FADE_OUT_TIME, {{lattice::ALPHA, 0}}, {.onComplete = end});
}

void SplashScreen::onDispose() {
    for (const auto& picture : _pictures)
        picture->texture()->dispose();
    Sprite::onDispose();
}

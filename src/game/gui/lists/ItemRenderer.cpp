/*
 * Supplies the effects that cells play on and above their cards. Filter effects change a target
 * for a time and take their filter off before they report completion. Clips and particles come
 * back inside holders, which playTeleport puts into the auxiliary container. As that container is
 * emptied with each new record, a holder may stay in it after its effect has ended. The tweens and
 * timelines have the cell as their owner.
 */
#include "game/gui/lists/ItemRenderer.h"

#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/effects/DistorsionImage.h"
#include "game/gui/effects/HeroParticles.h"
#include "game/gui/effects/ParticleFX.h"
#include "platform/core/Chance.h"
#include "platform/lattice/ColorFilter.h"
#include "platform/lattice/Juggler.h"
#include "platform/lattice/MovieClip.h"
#include "platform/tween/Tweening.h"

using lattice::ALPHA, lattice::DisplayObjectPtr;

void ItemRenderer::initialize() {
    controls::ItemRenderer::initialize();
    addChild(_container);
    // The effects lie above the card and would otherwise catch the taps meant for it.
    _auxContainer->setTouchable(false);
    addChild(_auxContainer);
    // Kept out of the horizontal layout, which would otherwise give the effects a place of their
    // own beside the card.
    setInLayout(_auxContainer, false);
}

tween::TimelinePtr ItemRenderer::playFlashFadeEffect(const DisplayObjectPtr& targetColor,
                                                     const DisplayObjectPtr& targetAlpha, double duration,
                                                     Callback<> onFlash, Callback<> complete) {
    const auto white = make<lattice::ColorFilter>();
    white->adjustBrightness(1);
    targetColor->setFilter(white);
    targetAlpha->setAlpha(0);
    const auto flash = make<tween::Timeline>();
    flash->setOwner(this);
    flash->add(tween::to(targetAlpha, duration / 2, {{ALPHA, 1}}, {.ease = "sineIn"}));
    // Called between the two halves, when targetAlpha is fully visible. With a duration of 1 it
    // rises until 0.5 s, onFlash runs, and it is gone again at 1 s. This is the moment to swap
    // what lies beneath.
    flash->call(std::move(onFlash));
    flash->add(tween::to(targetAlpha, duration / 2, {{ALPHA, 0}}, {.ease = "sineOut"}));
    flash->onComplete = [targetColor, complete] {
        // The filter goes first, so that complete may give the target another one without losing
        // it.
        targetColor->setFilter(nullptr);
        complete();
    };
    return flash;
}

void ItemRenderer::playDistorsionEffect(const DisplayObjectPtr& target, double duration, bool isRising,
                                        Callback<> complete) {
    constexpr double STRENGTH = 30;
    // Measured once, before the filter is set; a target that changes its size during the effect
    // keeps the old map.
    const double width = target->width(), height = target->height();
    const auto map = DistorsionImage::createMap(width, height);
    const auto distorsion = make<lattice::DisplacementFilter>(map);
    distorsion->setStrengthY(1);
    target->setFilter(distorsion);
    // A tween without a target serves as a clock here: it changes no property and only hands its
    // progress to onUpdate.
    tween::to(nullptr, duration, {},
              {.onUpdate =
                   [=](double, double share) {
                       // At a share of 0.25 the strength is 7.5 when rising and 22.5 when falling,
                       // so the effect either ends or begins at the full 30.
                       distorsion->setStrengthX(STRENGTH * (isRising ? share : 1 - share));
                       // Sideways the map stays centred: one 300 wide over a target of 100 starts
                       // at -100. Upwards it jumps at random on each update, by up to 2.5 times
                       // the target's height, and these jumps make the picture tremble.
                       distorsion->setMapOffset({-(map->width() - width) / 2, -randomReal(0, 2.5 * height)});
                   },
               .onComplete =
                   [=] {
                       // The filter reads the map, so it has to leave the target before the map is
                       // disposed.
                       target->setFilter(nullptr);
                       map->dispose();
                       complete();
                   },
               .owner = this});
}

void ItemRenderer::playColorAnimation(const DisplayObjectPtr& target, double duration, const Light& light,
                                      Callback<> complete) {
    const auto filter = make<lattice::ColorFilter>();
    const auto shine = [=](double share) {
        // Each call starts from a plain filter; otherwise the new brightness and tint would come
        // on top of the previous ones. With a brightness of 0.6 and a tint of 0.8, a share of 0.5
        // gives 0.3 and 0.4.
        filter->reset();
        filter->adjustBrightness(light.brightness * share);
        filter->tint(light.color, light.tint * share);
    };
    // A steady light gets its full strength here and keeps it, as onUpdate only touches a rising
    // one.
    shine(light.isRising ? 0 : 1);
    target->setFilter(filter);
    tween::to(nullptr, duration, {},
              {.onUpdate =
                   [=](double, double share) {
                       if (light.isRising) shine(share);
                   },
               .onComplete =
                   [=] {
                       target->setFilter(nullptr);
                       complete();
                   },
               .owner = this});
}

lattice::SpritePtr ItemRenderer::playSpritesheetAnimation(const Clip& clip, Callback<> complete) {
    const auto holder = make<lattice::Sprite>();
    const auto atlas = VXAssetsManager::getFallbackAtlas(_assetManager, clip.atlas);
    auto frames = atlas ? atlas->getTextures(clip.prefix) : std::vector<lattice::TexturePtr>();
    if (clip.pinpon) frames.insert(frames.end(), frames.rbegin(), frames.rend());
    if (frames.empty()) {
        // Without an atlas or frames the effect counts as finished at once. Note that complete
        // then runs before the caller has received the holder, which stays empty.
        complete();
        return holder;
    }
    const auto movie = make<lattice::MovieClip>(std::move(frames), clip.framesPerSecond);
    movie->setLoop(false);
    movie->setPosition(clip.offset.x, clip.offset.y);
    // The clip holds this listener, so the listener takes a bare pointer; a shared one would make
    // the clip keep itself alive.
    movie->addEventListener("complete", this, [movie = movie.get(), complete] {
        movie->dispose();
        complete();
    });
    holder->addChild(movie);
    // The juggler moves the frames on, while the holder only gets the clip drawn.
    lattice::juggler().add(movie);
    return holder;
}

lattice::SpritePtr ItemRenderer::playParticles(const ParticleFXData& recipe) const {
    const auto holder = make<lattice::Sprite>();
    const auto particles = make<ParticleFX>(_assetManager, recipe);
    holder->addChild(particles);
    particles->start();
    return holder;
}

void ItemRenderer::playTeleport(const Teleport& look) {
    // The offset shifts the clip inside its holder, so the holder's origin falls within the
    // picture and scaling spreads from there. With a lightScale.x of 1.5 the clip's left edge lies
    // 177 left of the card's middle, not 118.
    const auto light = playSpritesheetAnimation({.atlas = "teleport",
                                                 .prefix = "Teleport_Dict_",
                                                 .framesPerSecond = look.framesPerSecond,
                                                 .offset = {-118, -178},
                                                 .pinpon = true});
    light->setAlpha(0.5);
    light->setScaleX(look.lightScale.x);
    light->setScaleY(look.lightScale.y);
    light->setPosition(_container->width() / 2, _container->height() / 2);
    _auxContainer->addChild(light);

    const auto sparks = playParticles(HeroTeleportParticleFXData(0.3));
    sparks->setScale(look.sparksScale);
    // Measured from the container's size at the time of the call: with a share of 1/3, a card 300
    // high has its sparks at 100.
    sparks->setPosition(_container->width() / 2, _container->height() * look.sparksHeight);
    _auxContainer->addChild(sparks);
}

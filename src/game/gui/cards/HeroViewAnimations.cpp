/*
 * Plays three light effects on a card's portrait. An effect calls its callback at once when the
 * card's type has no portrait. Otherwise lightUp() prepares a filtered copy over the portrait and
 * returns a timeline, to which the effect adds a fade in and a fade out.
 */
#include "game/gui/cards/HeroView.h"

#include "game/gui/effects/HeroParticles.h"
#include "game/gui/effects/ParticleFX.h"
#include "platform/lattice/ColorFilter.h"
#include "platform/tween/Tweening.h"

using lattice::ALPHA;

namespace {

lattice::FilterPtr light(lattice::Color color, double contrast, double brightness) {
    const auto filter = make<lattice::ColorFilter>();
    filter->tint(color);
    filter->adjustContrast(contrast);
    filter->adjustBrightness(brightness);
    return filter;
}

}

// Starts with the copy visible but at alpha 0, so nothing jumps before the first tween. Hiding it
// at the end matters beyond the looks: StarshipView::turn() takes a visible copy as the sign that
// an effect is running, and waits.
tween::TimelinePtr HeroView::lightUp(const lattice::FilterPtr& filter, Callback<> complete) {
    const auto copy = _parts.portraitCopy;
    copy->setFilter(filter);
    copy->setAlpha(0);
    copy->setVisible(true);
    const auto timeline = make<tween::Timeline>();
    timeline->setOwner(this);
    timeline->onComplete = [copy, complete] {
        copy->setVisible(false);
        complete();
    };
    return timeline;
}

void HeroView::playLevelUpAnimation(Callback<> complete) {
    if (!_parts.portrait) return complete();
    const auto blink = lightUp(light(0xFFFFFF, 0, 0.7), std::move(complete));
    blink->add(tween::to(_parts.portraitCopy, 0.3, {{ALPHA, 1}}, {.ease = "expoIn"}), 0);
    // The start at 0.5 leaves a hold: the copy is fully lit from 0.3 to 0.5 and gone at 0.8.
    blink->add(tween::to(_parts.portraitCopy, 0.3, {{ALPHA, 0}}, {.ease = "sineOut"}), 0.5);
}

void HeroView::playUpgrateAnimation(Callback<> complete) {
    if (!_parts.portrait) return complete();
    const auto blink = lightUp(light(0xFFFFFF, 0, 0.7), std::move(complete));
    blink->add(tween::to(_parts.portraitCopy, 0.5, {{ALPHA, 1}}, {.ease = "sineIn"}));
    blink->add(tween::to(_parts.portraitCopy, 0.5, {{ALPHA, 0}}, {.ease = "sineOut"}));
}

void HeroView::playHealAnimation(Callback<> complete) {
    if (!_parts.portrait) return complete();
    const auto burst = make<ParticleFX>(nullptr, HeroLevelUpExplosionParticleFXData(0.05));
    burst->setScale(0.5);
    burst->setPosition(_parts.portrait->width() / 2, _parts.portrait->height() / 2);
    _cardContainer->addChild(burst);

    const auto blink = lightUp(light(0x01DF3A, 1, 0.8), [burst, complete] {
        burst->dispose();
        complete();
    });
    blink->add(tween::to(_parts.portraitCopy, 0.3, {{ALPHA, 1}}, {.ease = "sineIn"}));
    // Runs when the copy is fully lit, which covers the moment the portrait changes its colours.
    blink->call([burst, portrait = _parts.portrait] {
        burst->start();
        portrait->setFilter(nullptr); // a damaged unit has its colours back
    });
    blink->add(tween::to(_parts.portraitCopy, 0.3, {{ALPHA, 0}}, {.ease = "sineOut"}));
    // Delays completion, which disposes the burst. It starts at 0.3 and the timeline ends at 0.3 +
    // 0.3 + 0.5 = 1.1, so the particles get 0.8.
    blink->wait(0.5);
}

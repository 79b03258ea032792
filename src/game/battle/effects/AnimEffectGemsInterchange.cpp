/*
 * Plays a burst over the first two affected gems, with one sound, and finishes after a fixed time,
 * whether or not a burst was shown.
 */
#include "game/battle/effects/AnimEffectGemsInterchange.h"

#include "engine/utils/KXGESoundManager.h"

namespace {

constexpr double SECONDS = 1, HALF_SIZE = 120; // of a burst

}

void AnimEffectGemsInterchange::start() {
    const auto& gems = effectResponse->gemsAffected;
    if (gems.size() < 2) return finish();
    for (const Cell cell : {gems[0].pos, gems[1].pos}) {
        const auto gem = kxEngine->gemAt(cell);
        if (!gem || !timelineManager->hasAnimation(TELETRANSPORT_GEMS_EFFECT)) continue;
        const auto burst = timelineManager->getAnimation(TELETRANSPORT_GEMS_EFFECT);
        // The gem's origin goes through the stage into this sprite's own coordinates, as the burst
        // becomes a child here. An origin at 300, 400 puts the burst at 180, 280.
        const Point middle = fromStage(gem->toStage({}));
        burst->setPosition(middle.x - HALF_SIZE, middle.y - HALF_SIZE);
        addChild(burst);
    }
    KXGESoundManager::playEffect(TELETRANSPORT_GEMS_EFFECT);
    lattice::juggler().delayCall(this, SECONDS, [this] { finish(); });
}

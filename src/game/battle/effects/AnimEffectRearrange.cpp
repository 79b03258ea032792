/*
 * Plays one whirl with its sound and passes finish() to the animation as its callback. Without the
 * animation it finishes at once, so the caller still gets called back.
 */
#include "game/battle/effects/AnimEffectRearrange.h"

#include "engine/utils/KXGESoundManager.h"
#include "platform/lattice/Stage2D.h"

void AnimEffectRearrange::start() {
    if (!timelineManager->hasAnimation(REARRANGE_BOARD_EFFECT)) return finish();
    const auto whirl =
        timelineManager->getAnimation(REARRANGE_BOARD_EFFECT, guard(this, [this] { finish(); }));
    whirl->setScale(2); // it is drawn at half its size
    whirl->setY(stage()->height() - 960);
    addChild(whirl);
    KXGESoundManager::playEffect(REARRANGE_BOARD_EFFECT);
}

/*
 * Stops tweens of two separate systems below a display object, where a Sprite counts as a
 * container. removeTweens() calls itself down to the leaves, while removeLatticeTweens() looks no
 * deeper than the direct children.
 */
#include "game/gui/effects/TweenUtil.h"

#include "platform/lattice/Juggler.h"
#include "platform/lattice/Sprite.h"
#include "platform/tween/Tweening.h"

void TweenUtil::removeTweens(const lattice::DisplayObjectPtr& content) {
    const auto container = std::dynamic_pointer_cast<lattice::Sprite>(content);
    // Only objects that are not a Sprite get here, so an empty Sprite has nothing stopped.
    if (!container) return tween::killTweens(content.get());
    for (const auto& child : container->children())
        removeTweens(child);
}

void TweenUtil::removeLatticeTweens(const lattice::DisplayObjectPtr& content) {
    const auto container = std::dynamic_pointer_cast<lattice::Sprite>(content);
    if (!container) return lattice::juggler().removeTweens(content.get());
    for (const auto& child : container->children())
        lattice::juggler().removeTweens(child.get());
}

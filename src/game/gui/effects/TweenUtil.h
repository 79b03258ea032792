#pragma once

#include "platform/lattice/DisplayObject.h"

/// Stops what moves while the objects stay. Tweens of a disposed object end by themselves.
/// The game has no use for these so far; it uses tween::killTweens() and Juggler::removeTweens().
namespace TweenUtil {

/// The tweening library's, of everything below a container. The containers go on moving.
void removeTweens(const lattice::DisplayObjectPtr& content);
/// The frame clock's: of an object, or of a container's own children.
void removeLatticeTweens(const lattice::DisplayObjectPtr& content);

}

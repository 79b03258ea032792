/*
 * Tells an object and all below it that they came onto the stage or are about to leave it, and
 * raises "enterFrame" on the registered listeners. Arrival registers those that already listen.
 * The registrations are weak, so they keep no object alive.
 */
#include "platform/lattice/Stage2D.h"

namespace lattice {

namespace {

/// The object first, then what it holds; as it stood before anyone was told.
void collect(const DisplayObjectPtr& object, std::vector<DisplayObjectPtr>& all) {
    all.push_back(object);
    if (const auto* sprite = dynamic_cast<Sprite*>(object.get()))
        for (const auto& child : sprite->children())
            collect(child, all);
}

std::vector<DisplayObjectPtr> withAllBelow(const DisplayObjectPtr& object) {
    std::vector<DisplayObjectPtr> all;
    collect(object, all);
    return all;
}

}

void Stage2D::tellArrival(DisplayObject& object) {
    for (const auto& arrived : withAllBelow(object.shared(&object))) {
        if (arrived->findStage() != this) continue; // an earlier listener took it away
        if (arrived->hasEventListener("enterFrame")) addFrameListener(*arrived);
        arrived->dispatchEvent("addedToStage");
    }
}

void Stage2D::tellDeparture(DisplayObject& object) {
    for (const auto& leaving : withAllBelow(object.shared(&object)))
        if (leaving->isOnStage()) leaving->dispatchEvent("removedFromStage");
}

void Stage2D::addFrameListener(DisplayObject& object) {
    // A second entry would give the object two events in each frame.
    for (const auto& known : _frameListeners)
        if (known.lock().get() == &object) return;
    _frameListeners.push_back(object.shared(&object));
}

void Stage2D::enterFrame(double seconds) {
    // What has left the stage is dropped here; tellArrival() registers it again when it comes
    // back.
    std::erase_if(_frameListeners, [this](const auto& listener) {
        const auto object = listener.lock();
        return !object || object->findStage() != this || !object->hasEventListener("enterFrame");
    });
    // By index, as a listener may add to the list and so invalidate iterators. The count is taken
    // beforehand: what is added now gets its first event in the next call.
    for (std::size_t i = 0, count = _frameListeners.size(); i < count; ++i) {
        const auto object = _frameListeners[i].lock();
        if (!object || object->findStage() != this) continue;
        Event event("enterFrame", false, seconds);
        object->dispatchContained(event);
    }
}

}

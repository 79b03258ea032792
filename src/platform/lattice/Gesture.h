#pragma once

#include "platform/lattice/TouchEvent.h"

namespace lattice {

/// So far a finger may move and still tap; what moves farther drags.
constexpr double DRAG_DISTANCE = 16;

/// Recognises a movement of one finger on an object and what it holds. The object keeps it; it ends with it.
class Gesture : public Object {
public:
    const DisplayObjectPtr object() const { return _object.lock(); }
    bool enabled() const { return _enabled && !disposed(); }
    void setEnabled(bool enabled) { _enabled = enabled; }
    /// True when the object recognises any.
    static bool isOn(const DisplayObject& object);

protected:
    explicit Gesture(const DisplayObjectPtr& object) : _object(object) {}
    void init() override;
    void onDispose() override;

private:
    std::weak_ptr<DisplayObject> _object;
    bool _enabled = true;
};

}

#pragma once

#include "platform/controls/Component.h"

namespace controls {

/// Brings all stale components on the stage up to date once a frame, after the clocks and before the drawing.
class Validator : public Object {
public:
    static Validator& get();

    void enqueue(Component& component);
    static void validateDownTo(const DisplayObjectPtr& object);

private:
    using Components = std::vector<std::shared_ptr<Component>>;

    void onLayout();
    /// Those on the stage.
    Components takeQueue();
    void validateAll(Components& arrivals);
    static void tellCreated(Components arrivals);

    std::vector<std::weak_ptr<Component>> _queue;
    std::weak_ptr<lattice::Layer> _layer; // that calls onLayout()
};

}

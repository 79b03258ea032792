#include "platform/controls/Validator.h"

#include "platform/lattice/Layer.h"

namespace controls {

namespace {

/// Layouts that answer to each other settle within a few rounds. What doesn't goes on in the next frame.
constexpr int MOST_ROUNDS = 10;

std::size_t depthOf(const DisplayObject& object) {
    std::size_t depth = 0;
    for (auto above = object.parent(); above; above = above->parent())
        ++depth;
    return depth;
}

/// Parents give their children room before these lay themselves out in it.
template <class Order>
void sortByDepth(std::vector<std::shared_ptr<Component>>& components, Order isBefore) {
    std::vector<std::pair<std::size_t, std::shared_ptr<Component>>> byDepth;
    for (auto& component : components)
        byDepth.emplace_back(depthOf(*component), std::move(component));
    std::stable_sort(byDepth.begin(), byDepth.end(),
                     [&](const auto& a, const auto& b) { return isBefore(a.first, b.first); });
    for (std::size_t i = 0; i < components.size(); ++i)
        components[i] = std::move(byDepth[i].second);
}

}

Validator& Validator::get() {
    // Never freed, because the last components may go after everything else.
    static const auto& validator = *new std::shared_ptr<Validator>(make<Validator>());
    return *validator;
}

void Validator::enqueue(Component& component) {
    if (std::exchange(component._isQueued, true)) return;
    _queue.push_back(component.shared(&component));
    const auto layer = lattice::Layer::current();
    if (!layer || layer == _layer.lock()) return;
    layer->addEventListener("layout", this, &Validator::onLayout);
    _layer = layer;
}

Validator::Components Validator::takeQueue() {
    Components components;
    for (const auto& waiting : std::exchange(_queue, {})) {
        const auto component = waiting.lock();
        if (!component) continue;
        component->_isQueued = false; // those off the stage come again when they arrive there
        if (component->isOnStage()) components.push_back(component);
    }
    return components;
}

void Validator::validateAll(Components& arrivals) {
    for (int round = 0; round < MOST_ROUNDS && !_queue.empty(); ++round) {
        Components components = takeQueue();
        sortByDepth(components, std::less<>());
        for (const auto& component : components) {
            runContained([&] { component->validate(); });
            if (!component->isCreated()) arrivals.push_back(component);
        }
    }
}

void Validator::tellCreated(Components arrivals) {
    sortByDepth(arrivals, std::greater<>());
    for (const auto& component : arrivals) {
        if (component->isCreated() || !component->isOnStage()) continue;
        component->_isCreated = true;
        Event created("created");
        component->dispatchContained(created);
    }
}

void Validator::onLayout() {
    // Those who waited for "created" may change things that are still to be laid out before the drawing.
    for (int round = 0; round < MOST_ROUNDS && !_queue.empty(); ++round) {
        Components arrivals;
        validateAll(arrivals);
        tellCreated(arrivals);
    }
}

void Validator::validateDownTo(const DisplayObjectPtr& object) {
    std::vector<DisplayObjectPtr> path;
    for (DisplayObjectPtr above = object; above; above = above->parent())
        path.push_back(above);
    for (auto above = path.rbegin(); above != path.rend(); ++above)
        if (const auto component = std::dynamic_pointer_cast<Component>(*above)) component->validate();
}

}

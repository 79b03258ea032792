/*
 * Keeps the tree of the scene and plays the keyframes of its nodes. Commands to a subtree go
 * through walk(), which visits a parent before its children; a parent's list owns the child, which
 * points back weakly. During play advance() moves the playhead and sets the pose, then
 * runFrameScripts() tells the frames that were passed. reportEnd() relies on that, since a range
 * has ended only once its last frame has been told.
 */
#include "platform/prism/Node.h"

#include "platform/prism/Emitter.h"

#include <algorithm>

namespace prism {

// The angle is negated because z is stored with its sign turned, which mirrors the sense of a turn
// about y. Multiplying on the right makes it the node's own axis.
void Node::rotateY(double degrees) {
    _transform.rotation *= glm::angleAxis(glm::radians(float(-degrees)), glm::vec3(0, 1, 0));
}

glm::mat4 Node::worldMatrix() const {
    const NodePtr holder = parent();
    return holder ? holder->worldMatrix() * matrix() : matrix();
}

void Node::addChild(const NodePtr& child) {
    child->removeFromParent();
    child->_parent = shared(this);
    _children.push_back(child);
}

void Node::removeFromParent() {
    const NodePtr holder = parent();
    if (!holder) return;
    // Holds the node while its parent's list lets go of it: that may have been the last owner, and
    // _parent is still to be reset.
    const NodePtr self = shared(this);
    std::erase(holder->_children, self);
    _parent.reset();
}

bool Node::attached() const {
    const NodePtr holder = parent();
    return holder ? holder->attached() : isScene();
}

NodePtr Node::find(std::string_view nodeName) {
    if (name == nodeName) return shared(this);
    for (const NodePtr& child : _children)
        if (NodePtr found = child->find(nodeName)) return found;
    return nullptr;
}

std::vector<NodePtr> Node::meshes() {
    std::vector<NodePtr> found;
    walk([&](Node& node) {
        if (!node.surfaces.empty()) found.push_back(node.shared(&node));
    });
    return found;
}

std::vector<EmitterPtr> Node::emitters() {
    std::vector<EmitterPtr> found;
    walk([&](Node& node) {
        if (auto* emitter = dynamic_cast<Emitter*>(&node)) found.push_back(node.shared(emitter));
    });
    return found;
}

std::vector<MaterialPtr> Node::materials() {
    std::vector<MaterialPtr> found;
    walk([&](Node& node) {
        for (const Surface& surface : node.surfaces)
            if (std::find(found.begin(), found.end(), surface.material) == found.end())
                found.push_back(surface.material);
    });
    return found;
}

MaterialPtr Node::material(std::string_view materialName) {
    for (const MaterialPtr& material : materials())
        if (material->name == materialName) return material;
    return nullptr;
}

void Node::replaceMaterial(const MaterialPtr& old, const MaterialPtr& replacement) {
    walk([&](Node& node) {
        for (Surface& surface : node.surfaces)
            if (surface.material == old) surface.material = replacement;
    });
}

glm::vec3 Node::bounds() const {
    glm::vec3 least(0), most(0);
    // Without it the origin would count as a point: vertices from 5 to 8 would measure 8 instead
    // of 3. A mesh without vertices measures 0.
    bool isFirst = true;
    for (const Surface& surface : surfaces)
        for (const Vertex& vertex : surface.geometry->vertices) {
            least = isFirst ? vertex.position : glm::min(least, vertex.position);
            most = isFirst ? vertex.position : glm::max(most, vertex.position);
            isFirst = false;
        }
    return most - least;
}

NodePtr Node::clone() const {
    NodePtr copy = emptyCopy();
    copy->drawLayer = drawLayer;
    copy->surfaces = surfaces;
    copy->_transform = _transform;
    copy->_labels = _labels;
    copy->_poses = _poses;
    for (const NodePtr& child : _children) {
        copy->addChild(child->clone());
        // clone() leaves a copy visible, so a hidden child has to be hidden again here.
        copy->_children.back()->visible = child->visible;
    }
    return copy;
}

void Node::addLabel(const FrameRange& range) {
    walk([&](Node& node) { node._labels[range.name] = range; });
}

void Node::append(const AnimationPtr& animation, const std::string& label) {
    walk([&](Node& node) {
        const auto keys = animation->poses.find(node.name);
        if (keys != animation->poses.end()) node._poses = keys->second;
    });
    // Frames count from 0: 30 of them give a label from 0 to 29.
    addLabel({label, 0, animation->frames - 1});
}

void Node::play(std::string_view label, int blendFrames, Scope scope) {
    const auto start = [&](Node& node) {
        const auto found = node._labels.find(label);
        if (found != node._labels.end()) node._playhead.start(found->second, blendFrames, node._transform);
    };
    if (scope == Scope::NODE) return start(*this);
    walk(start);
    // A second walk, so that the playheads of the whole tree have started before the first
    // onPlayed() runs.
    walk([](Node& node) { node.onPlayed(); });
}

void Node::goTo(std::string_view label, Scope scope) {
    const auto jump = [&](Node& node) {
        const auto found = node._labels.find(label);
        if (found != node._labels.end()) node.goTo(found->second.from, Scope::NODE);
    };
    scope == Scope::TREE ? walk(jump) : jump(*this);
}

void Node::goTo(int frame, Scope scope) {
    const auto jump = [&](Node& node) {
        node._playhead.stop();
        if (node._poses) node._transform = poseAt(*node._poses, frame);
    };
    scope == Scope::TREE ? walk(jump) : jump(*this);
}

void Node::stop(Scope scope) {
    const auto halt = [](Node& node) { node._playhead.stop(); };
    scope == Scope::TREE ? walk(halt) : halt(*this);
}

void Node::onFrame(int frame, Callback<> callback, bool once) {
    _scripts.push_back({frame, std::move(callback), once});
}

void Node::setKeyY(int frame, double y) {
    if (_poses && frame >= 0 && frame < int(_poses->size()))
        (*_poses)[std::size_t(frame)].translation.y = float(y);
}

void Node::advance(double frames) {
    _playhead.advance(frames);
    if (_poses) _transform = _playhead.pose(*_poses);
}

void Node::runFrameScripts() {
    // A callback may play another range. The run number then differs and the loop ends, so the
    // frames left of the old range are not told.
    const int run = _playhead.run();
    while (_playhead.run() == run) {
        const std::optional<int> frame = _playhead.nextReached();
        if (!frame) return;

        std::vector<Callback<>> due;
        for (const FrameScript& script : _scripts)
            if (script.frame == *frame) due.push_back(script.callback);
        if (due.empty()) continue;
        // Taken out before they run, so that a callback that plays the range again does not meet
        // itself. The copies in due also allow a callback to add scripts meanwhile.
        std::erase_if(_scripts,
                      [&](const FrameScript& script) { return script.once && script.frame == *frame; });
        for (const Callback<>& callback : due)
            runContained(callback);
    }
}

void Node::reportEnd() {
    if (!_playhead.hasEnded()) return;
    // Stopped before the event, or a listener that plays the next range would have it stopped at
    // once.
    _playhead.stop();
    Event event("end");
    dispatchContained(event);
}

void Node::onDispose() {
    removeFromParent();
    // Goes through a copy, since a disposed child takes itself out of _children.
    for (const NodePtr& child : std::vector(_children))
        child->dispose();
    _scripts.clear();
    EventDispatcher::onDispose();
}

}

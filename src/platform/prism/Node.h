#pragma once

#include "platform/prism/Geometry.h"
#include "platform/prism/Material.h"
#include "platform/prism/Playhead.h"
#include "platform/tween/Property.h"

namespace prism {

class Emitter;
class Node;
using NodePtr = std::shared_ptr<Node>;
using EmitterPtr = std::shared_ptr<Emitter>;

struct Surface {
    std::shared_ptr<const Geometry> geometry;
    MaterialPtr material;
};

/// How far down the tree a command reaches.
enum class Scope { NODE, TREE };

/// A place in the 3D scene, and with surfaces a mesh. z points up the screen and y towards the viewer; on the
/// plane y = 0 one unit is one logical pixel.
/// Events: "end" when a played range has reached its last frame, "tap" on a mesh.
class Node : public EventDispatcher {
public:
    explicit Node(std::string nodeName = {}) : name(std::move(nodeName)) {}

    std::string name;
    bool visible = true;
    int drawLayer = 0; // added to the ancestors'; higher ones are drawn later
    std::vector<Surface> surfaces;

    double x() const { return _transform.translation.x; }
    double y() const { return _transform.translation.y; }
    double z() const { return -_transform.translation.z; }
    double scaleX() const { return _transform.scale.x; }
    double scaleY() const { return _transform.scale.y; }
    double scaleZ() const { return _transform.scale.z; }
    void setX(double x) { _transform.translation.x = float(x); }
    void setY(double y) { _transform.translation.y = float(y); }
    void setZ(double z) { _transform.translation.z = float(-z); }
    void setScaleX(double scale) { _transform.scale.x = float(scale); }
    void setScaleY(double scale) { _transform.scale.y = float(scale); }
    void setScaleZ(double scale) { _transform.scale.z = float(scale); }
    void setScale(double scale) { _transform.scale = glm::vec3(float(scale)); }
    /// Turns about the node's own y axis, on top of its present rotation.
    void rotateY(double degrees);
    void place(const Transform& transform) { _transform = transform; }
    glm::mat4 matrix() const { return _transform.matrix(); }
    glm::mat4 worldMatrix() const;

    NodePtr parent() const { return _parent.lock(); }
    const std::vector<NodePtr>& children() const { return _children; }
    void addChild(const NodePtr& child);
    void removeFromParent();
    /// Still in the scene.
    bool attached() const;

    /// The node itself or the first below it, depth first, that has this name; null when none has.
    NodePtr find(std::string_view nodeName);
    std::vector<NodePtr> meshes();
    std::vector<EmitterPtr> emitters();
    virtual std::vector<MaterialPtr> materials();
    MaterialPtr material(std::string_view materialName);
    void replaceMaterial(const MaterialPtr& old, const MaterialPtr& replacement);
    /// Extent of the mesh along each axis, without any scale.
    glm::vec3 bounds() const;

    /// The copy is visible and has no parent. Geometry, materials and keys stay shared.
    NodePtr clone() const;

    /// The node's descendants hold the label too.
    void addLabel(const FrameRange& range);
    /// Gives the animation's keys to the nodes of the same names, and a label to all its frames.
    void append(const AnimationPtr& animation, const std::string& label);
    void setPoses(std::shared_ptr<Poses> poses) { _poses = std::move(poses); }
    /// Plays the range once and stays on its last frame. A node without keys is not moved, but ends as well.
    /// With the scope TREE the visible emitters start too.
    void play(std::string_view label, int blendFrames, Scope scope);
    void goTo(std::string_view label, Scope scope);
    void goTo(int frame, Scope scope);
    void stop(Scope scope);
    /// Runs when the playing node reaches this frame of the file, also when drawing was too slow to show it.
    void onFrame(int frame, Callback<> callback, bool once);
    /// Lifts the stored pose of one frame, for every copy of the node.
    void setKeyY(int frame, double y);

protected:
    void onDispose() override;
    virtual NodePtr emptyCopy() const { return make<Node>(name); }
    virtual bool isScene() const { return false; }
    virtual void onPlayed() {}
    virtual void simulate(double) {}

    /// Visits the node and its descendants, depth first.
    template <class Visit>
    void walk(const Visit& visit) {
        visit(*this);
        for (const NodePtr& child : _children)
            child->walk(visit);
    }

private:
    friend class Scene;
    struct FrameScript {
        int frame;
        Callback<> callback;
        bool once;
    };

    void advance(double frames);
    void runFrameScripts();
    void reportEnd();

    Transform _transform;
    std::weak_ptr<Node> _parent;
    std::vector<NodePtr> _children;

    std::map<std::string, FrameRange, std::less<>> _labels;
    std::shared_ptr<Poses> _poses;
    Playhead _playhead;
    std::vector<FrameScript> _scripts;
};

// What animations can move.
inline constexpr auto X = tween::property<Node, &Node::x, &Node::setX>("x");
inline constexpr auto Y = tween::property<Node, &Node::y, &Node::setY>("y");
inline constexpr auto Z = tween::property<Node, &Node::z, &Node::setZ>("z");
inline constexpr auto SCALE_X = tween::property<Node, &Node::scaleX, &Node::setScaleX>("scaleX");

}

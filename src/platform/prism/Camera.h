#pragma once

#include "platform/prism/Node.h"

#include <optional>

namespace prism {

/// Looks along its own negative z axis, in the file's terms, and sees from 1 to 10,000 units.
class Camera : public Node {
public:
    explicit Camera(std::string nodeName, double cameraZoom = 1)
        : Node(std::move(nodeName)), zoom(cameraZoom) {}

    /// The tangent of half the horizontal angle of view: at the distance d the viewport's width shows
    /// 2 * d * zoom units, whatever its height.
    double zoom;
    /// Device pixels, from the top-left corner of the scene's viewport, which it replaces.
    std::optional<Rectangle> viewport;

    glm::mat4 projection(double width, double height) const;

protected:
    NodePtr emptyCopy() const override;
};
using CameraPtr = std::shared_ptr<Camera>;

}

/*
 * Builds a perspective projection whose width follows the zoom alone and whose height follows the
 * viewport's shape, and copies a camera's own settings.
 */
#include "platform/prism/Camera.h"

#include <glm/gtc/matrix_transform.hpp>

namespace prism {

glm::mat4 Camera::projection(double width, double height) const {
    constexpr float NEAREST = 1, FARTHEST = 10000;
    const float right = float(zoom) * NEAREST, top = right * float(height / width);
    return glm::frustum(-right, right, -top, top, NEAREST, FARTHEST);
}

NodePtr Camera::emptyCopy() const {
    auto copy = make<Camera>(name, zoom);
    copy->viewport = viewport;
    return copy;
}

}

#pragma once

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

namespace prism {

/// Where a node stands in its parent, in the file's axes: x right, y towards the viewer, z down the screen.
struct Transform {
    glm::vec3 translation{0};
    glm::quat rotation{1, 0, 0, 0};
    glm::vec3 scale{1};

    glm::mat4 matrix() const;
};

Transform mix(const Transform& from, const Transform& to, float share);

}

/*
 * Makes a matrix of a node's translation, rotation and scale, and blends two such placements part
 * by part.
 */
#include "platform/prism/Transform.h"

#include <glm/gtc/matrix_transform.hpp>

namespace prism {

glm::mat4 Transform::matrix() const {
    // A point is scaled first, then turned, then moved.
    return glm::scale(glm::translate(glm::mat4(1), translation) * glm::mat4_cast(rotation), scale);
}

Transform mix(const Transform& from, const Transform& to, float share) {
    return {glm::mix(from.translation, to.translation, share), glm::slerp(from.rotation, to.rotation, share),
            glm::mix(from.scale, to.scale, share)};
}

}

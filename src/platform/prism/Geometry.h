#pragma once

#include <glm/glm.hpp>

#include <cstdint>
#include <vector>

namespace prism {

struct Vertex {
    glm::vec3 position;
    glm::vec2 texturePoint;
};

/// Triangles of one material. Shared by all copies of a mesh.
struct Geometry {
    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> indices;
};

}

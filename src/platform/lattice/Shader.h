#pragma once

#include <cstdint>
#include <string>

namespace lattice {

/// Of OpenGL's kind; throws what is wrong with the source.
std::uint32_t compileShader(std::uint32_t kind, const std::string& source);

}

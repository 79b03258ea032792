/*
 * Compiles one OpenGL shader and returns its name, or throws an Error with the compiler's log; a
 * context must be current.
 */
#include "platform/lattice/Shader.h"

#include "platform/core/Core.h"

#include <GLES3/gl3.h>

std::uint32_t lattice::compileShader(std::uint32_t kind, const std::string& source) {
    const std::uint32_t shader = glCreateShader(kind);
    const char* text = source.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    GLint isFine = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &isFine);
    if (isFine) return shader;
    // A longer log is cut to fit, with its closing zero.
    char message[1024] = "";
    glGetShaderInfoLog(shader, sizeof message, nullptr, message);
    throw Error(std::string("A shader can't be compiled: ") + message);
}

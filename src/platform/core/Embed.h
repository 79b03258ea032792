#pragma once

#include <cstddef>
#include <string_view>

/// Puts a file's bytes into the program, between two labels. At the top level of a source file, whose
/// OBJECT_DEPENDS in CMake names the file.
#define EMBED(NAME, PATH)                                                                                    \
    asm(".pushsection .rodata\n.balign 16\n" #NAME "_begin: .incbin \"" PATH "\"\n" #NAME "_end:\n"          \
        ".popsection");                                                                                      \
    extern "C" const char NAME##_begin[], NAME##_end[];

/// The bytes of an embedded file.
#define EMBEDDED(NAME) std::string_view(NAME##_begin, static_cast<std::size_t>(NAME##_end - NAME##_begin))

# vesparon_embed(TARGET NAME FILE...)
# Builds files into a library. `#include "embedded/NAME.h"` gives std::string_view embedded::NAME("file name").
function(vesparon_embed TARGET NAME)
    set(FOLDER "${CMAKE_BINARY_DIR}/embedded")
    set(ROWS "")
    set(NUMBER 0)
    foreach(FILE ${ARGN})
        get_filename_component(FILE_NAME "${FILE}" NAME)
        get_filename_component(PATH "${FILE}" ABSOLUTE)
        set(SYMBOL "embedded_${NAME}_${NUMBER}")
        string(APPEND DATA "asm(R\"(.section .rodata
.balign 16
${SYMBOL}: .incbin \"${PATH}\"
${SYMBOL}_end:
.previous)\");
extern \"C\" const char ${SYMBOL}[], ${SYMBOL}_end[];
")
        string(APPEND ROWS "    if (file == \"${FILE_NAME}\") return {${SYMBOL}, ${SYMBOL}_end};\n")
        list(APPEND PATHS "${PATH}")
        math(EXPR NUMBER "${NUMBER} + 1")
    endforeach()

    file(CONFIGURE OUTPUT "${FOLDER}/${NAME}.h" @ONLY CONTENT "#pragma once

#include <string_view>

namespace embedded {
/// Empty when there is no such file.
std::string_view @NAME@(std::string_view file);
}
")
    file(CONFIGURE OUTPUT "${FOLDER}/${NAME}.cpp" @ONLY CONTENT "#include \"embedded/@NAME@.h\"

@DATA@
namespace embedded {
std::string_view @NAME@(std::string_view file) {
@ROWS@    return {};
}
}
")
    set_source_files_properties("${FOLDER}/${NAME}.cpp" PROPERTIES OBJECT_DEPENDS "${PATHS}")
    target_sources(${TARGET} PRIVATE "${FOLDER}/${NAME}.cpp")
    target_include_directories(${TARGET} PRIVATE "${CMAKE_BINARY_DIR}")
endfunction()

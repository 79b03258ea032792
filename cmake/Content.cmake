# Target "content": the builder fills the application folder and its siblings "server" (what the local back end
# serves) and "builtin" (what is compiled in). A build whose application folder lies elsewhere borrows what
# another one made, and never writes there.
cmake_path(IS_PREFIX CMAKE_BINARY_DIR "${VESPARON_APP_DIR}" OWNS_CONTENT)

set(BUILTIN_SOURCE src/game/catalogue/BuiltinFiles.cpp)
cmake_path(REPLACE_FILENAME VESPARON_APP_DIR builtin OUTPUT_VARIABLE BUILTIN_DIR)
file(STRINGS ${BUILTIN_SOURCE} BUILTIN_FILES REGEX "^BUILTIN\\(")
list(TRANSFORM BUILTIN_FILES REPLACE ".*\"(.+)\".*" "${BUILTIN_DIR}/\\1")
set_source_files_properties(${BUILTIN_SOURCE} PROPERTIES
    OBJECT_DEPENDS "${BUILTIN_FILES}" COMPILE_DEFINITIONS "VESPARON_BUILTIN_DIR=\"${BUILTIN_DIR}\"")

if(OWNS_CONTENT)
    add_custom_target(content ALL
        COMMAND ${PROJECT_SOURCE_DIR}/tools/build-content --app ${VESPARON_APP_DIR}
        BYPRODUCTS ${BUILTIN_FILES}
        USES_TERMINAL # it tells how far it is
        COMMENT "Pictures, sounds, texts and data")
    add_test(NAME content-builder COMMAND ${PROJECT_SOURCE_DIR}/tests/content/test_builder.py)
    add_test(NAME content COMMAND ${PROJECT_SOURCE_DIR}/tests/content/check_content.py ${VESPARON_APP_DIR})
else()
    add_custom_target(content)
endif()

add_test(NAME data COMMAND ${PROJECT_SOURCE_DIR}/tests/content/check_data.py)
add_test(NAME texts COMMAND ${PROJECT_SOURCE_DIR}/tests/content/check_texts.py)

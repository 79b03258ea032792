set_source_files_properties(cmake/Folders.cpp PROPERTIES
    COMPILE_DEFINITIONS "VESPARON_SOURCE_DIR=\"${PROJECT_SOURCE_DIR}\";VESPARON_APP_DIR=\"${VESPARON_APP_DIR}\"")

# vesparon_precompile(TARGET HEADER...): the first target that asks for these headers compiles them, the others
# read its result. Each weighs 100 to 200 MB.
function(vesparon_precompile TARGET)
    string(MAKE_C_IDENTIFIER "PRECOMPILED ${ARGN}" KEY)
    get_property(OWNER GLOBAL PROPERTY ${KEY})
    if(OWNER)
        target_precompile_headers(${TARGET} REUSE_FROM ${OWNER})
    else()
        target_precompile_headers(${TARGET} PRIVATE ${ARGN})
        set_property(GLOBAL PROPERTY ${KEY} ${TARGET})
    endif()
endfunction()

# vesparon_module(NAME FOLDER USES LIBRARY... [TESTS_USE LIBRARY...] [HEADER HEADER])
# A library of every source below FOLDER, and a test program of every source in the folder of the same
# name below tests/. Both take new files by themselves. What all of them read is compiled once: the words that
# every file speaks or, in a build in batches, HEADER. Files include what they need all the same.
# A module with a header of its own has many small files that change often and seldom run: they compile by fours
# and with -O1, so that one of them is built anew in a few seconds. Neighbours must not name their constants alike.
function(vesparon_module NAME FOLDER)
    cmake_parse_arguments(MODULE "" "HEADER" "USES;TESTS_USE" ${ARGN})
    set(BATCH_SIZE ${CMAKE_UNITY_BUILD_BATCH_SIZE})
    if(MODULE_HEADER)
        set(BATCH_SIZE 4)
        set(OPTIMISATION -O1)
    endif()
    if(NOT MODULE_HEADER OR (NOT CMAKE_UNITY_BUILD AND NOT NAME STREQUAL backend))
        set(MODULE_HEADER <platform/core/Core.h>)
    endif()
    file(GLOB_RECURSE SOURCES CONFIGURE_DEPENDS ${FOLDER}/*.cpp)
    list(FILTER SOURCES EXCLUDE REGEX "/main/main\\.cpp$")
    if(SOURCES)
        add_library(${NAME} STATIC ${SOURCES})
        target_include_directories(${NAME} PUBLIC ${PROJECT_SOURCE_DIR}/src ${PROJECT_SOURCE_DIR})
        target_link_libraries(${NAME} PUBLIC ${MODULE_USES})
        vesparon_precompile(${NAME} ${MODULE_HEADER})
        set_target_properties(${NAME} PROPERTIES UNITY_BUILD_BATCH_SIZE "${BATCH_SIZE}")
        target_compile_options(${NAME} PRIVATE ${OPTIMISATION})
    else()
        add_library(${NAME} INTERFACE)
        target_include_directories(${NAME} INTERFACE ${PROJECT_SOURCE_DIR}/src ${PROJECT_SOURCE_DIR})
        target_link_libraries(${NAME} INTERFACE ${MODULE_USES})
    endif()

    string(REGEX REPLACE "^src/" "" TESTS ${FOLDER})
    file(GLOB_RECURSE TEST_SOURCES CONFIGURE_DEPENDS tests/${TESTS}/*.cpp)
    if(TEST_SOURCES)
        add_executable(${NAME}_tests ${TEST_SOURCES} cmake/Folders.cpp $<$<BOOL:${VESPARON_SANITIZE}>:cmake/Sanitizer.cpp>)
        target_link_libraries(${NAME}_tests PRIVATE ${NAME} ${MODULE_TESTS_USE} GTest::gmock GTest::gtest_main)
        target_include_directories(${NAME}_tests PRIVATE ${PROJECT_SOURCE_DIR}/tests)
        vesparon_precompile(${NAME}_tests <gmock/gmock.h> <gtest/gtest.h> ${MODULE_HEADER})
        set_target_properties(${NAME}_tests PROPERTIES UNITY_BUILD OFF)
        add_test(NAME ${NAME} COMMAND ${NAME}_tests)
        set_tests_properties(${NAME} PROPERTIES TIMEOUT 1800 ENVIRONMENT "SDL_VIDEODRIVER=offscreen")
    endif()
endfunction()

# One program for each file in bench/. The first line of a file may name the libraries that it measures:
# "// uses: core runtime".
function(vesparon_benchmarks)
    file(GLOB BENCHMARKS CONFIGURE_DEPENDS bench/*.cpp)
    foreach(SOURCE ${BENCHMARKS})
        get_filename_component(NAME ${SOURCE} NAME_WE)
        file(STRINGS ${SOURCE} USES REGEX "^// uses: " LIMIT_COUNT 1)
        string(REPLACE "// uses: " "" USES "${USES}")
        separate_arguments(USES)
        add_executable(bench_${NAME} ${SOURCE})
        target_link_libraries(bench_${NAME} PRIVATE ${USES} benchmark::benchmark)
        target_compile_definitions(bench_${NAME} PRIVATE VESPARON_SOURCE_DIR="${PROJECT_SOURCE_DIR}")
    endforeach()
endfunction()

# An include that points to a module which its own doesn't use ends the build.
function(vesparon_check_layers)
    find_package(Python3 REQUIRED COMPONENTS Interpreter)
    add_custom_target(layers ALL COMMAND Python3::Interpreter ${PROJECT_SOURCE_DIR}/tools/check-layers
        WORKING_DIRECTORY ${PROJECT_SOURCE_DIR} COMMENT "Layers")
endfunction()

# Compiler settings that every target shares, and the one way to declare a layer.

find_program(CCACHE ccache)
if(CCACHE)
    # Paths below the checkout count as relative, so another build folder or clone finds the same entries.
    set(CMAKE_CXX_COMPILER_LAUNCHER
        ${CMAKE_COMMAND} -E env
        CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=1 CCACHE_MAXSIZE=10G
        CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime
        ${CCACHE})
endif()

add_library(build_settings INTERFACE)
target_compile_options(build_settings INTERFACE
    -Wall -Wextra -Wpedantic -Werror -Wno-overloaded-virtual -Wno-missing-field-initializers -fno-math-errno)
target_compile_definitions(build_settings INTERFACE QT_NO_FOREACH QT_NO_KEYWORDS)
if(CMAKE_CXX_COMPILER_ID STREQUAL "GNU")
    target_compile_options(build_settings INTERFACE -fpch-preprocess)
endif()
target_include_directories(build_settings INTERFACE ${CMAKE_SOURCE_DIR}/src)
if(SANITIZE)
    # With the sanitizers GCC sees uninitialized values in every std::variant that is moved.
    target_compile_options(build_settings INTERFACE $<$<CXX_COMPILER_ID:GNU>:-Wno-maybe-uninitialized>)
    target_compile_options(build_settings INTERFACE -fsanitize=address,undefined -fno-sanitize-recover=undefined -fno-omit-frame-pointer)
    target_link_options(build_settings INTERFACE -fsanitize=address,undefined)
endif()

# sources_below(result a b): the sources in the folders, at any depth.
function(sources_below result)
    set(patterns)
    foreach(folder ${ARGN})
        list(APPEND patterns ${CMAKE_CURRENT_SOURCE_DIR}/${folder}/*.cpp)
    endforeach()
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${patterns})
    set(${result} ${sources} PARENT_SCOPE)
endfunction()

# layer(name FOLDERS a b LINK x y): a static library of all sources below the folders.
# A layer links the ones before it, and the linker refuses calls that go the other way.
function(layer name)
    cmake_parse_arguments(ARG "" "" "FOLDERS;LINK" ${ARGN})
    sources_below(sources ${ARG_FOLDERS})
    add_library(${name} STATIC ${sources})
    target_link_libraries(${name} PUBLIC build_settings ${ARG_LINK})
    target_precompile_headers(${name} PRIVATE ${CMAKE_SOURCE_DIR}/src/Prelude.h)
endfunction()

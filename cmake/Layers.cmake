# Compiler settings that every target shares, and the one way to declare a layer.

find_program(CCACHE ccache)
if(CCACHE)
    set(CMAKE_CXX_COMPILER_LAUNCHER
        env CCACHE_DEPEND=1 CCACHE_INODECACHE=1 CCACHE_MAXSIZE=20G CCACHE_SLOPPINESS=pch_defines,time_macros
        ${CCACHE})
endif()

add_library(build_settings INTERFACE)
target_compile_options(build_settings INTERFACE
    -Wall -Wextra -Wpedantic -Werror -Wno-overloaded-virtual -Wno-missing-field-initializers -fno-math-errno
    "$<$<CXX_COMPILER_ID:Clang>:-Wno-potentially-evaluated-expression;-Wno-unused-lambda-capture;-Wno-unneeded-internal-declaration>"
    "$<$<CXX_COMPILER_ID:Clang>:SHELL:-Xclang -fno-pch-timestamp>")
target_compile_definitions(build_settings INTERFACE QT_NO_FOREACH QT_NO_KEYWORDS)
target_include_directories(build_settings INTERFACE ${CMAKE_SOURCE_DIR}/src)

add_library(sanitizers INTERFACE)
if(SANITIZE)
    target_compile_options(sanitizers INTERFACE
        -fsanitize=address,undefined -fno-sanitize-recover=undefined -fno-omit-frame-pointer)
    target_link_options(sanitizers INTERFACE -fsanitize=address,undefined)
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

# prelude(name header [library…]): compiles the header once, for every target that names it with use_prelude().
function(prelude name header)
    file(CONFIGURE OUTPUT ${name}.cpp CONTENT "")
    add_library(${name} OBJECT ${CMAKE_CURRENT_BINARY_DIR}/${name}.cpp)
    target_link_libraries(${name} PUBLIC build_settings sanitizers Qt6::Core Qt6::Gui Qt6::Network Qt6::Svg ${ARGN})
    target_precompile_headers(${name} PRIVATE ${header})
endfunction()

function(use_prelude target name)
    target_precompile_headers(${target} REUSE_FROM ${name})
    target_compile_options(${target} PRIVATE -fPIC) # as the prelude was compiled, also in a program
endfunction()

# layer(name PRELUDE p FOLDERS a b LINK x y): a static library of all sources below the folders.
# A layer links the ones before it, and the linker refuses calls that go the other way.
function(layer name)
    cmake_parse_arguments(ARG "" "PRELUDE" "FOLDERS;LINK" ${ARGN})
    sources_below(sources ${ARG_FOLDERS})
    add_library(${name} STATIC ${sources})
    target_link_libraries(${name} PUBLIC build_settings sanitizers ${ARG_LINK})
    use_prelude(${name} ${ARG_PRELUDE})
endfunction()

# What makes builds quick: a compiler cache that all work trees of a machine share, and precompiled headers.

find_program(CCACHE ccache)
if(CCACHE)
    # Paths below the source folder count as relative, in the cache's keys and in the debug information alike.
    set(CMAKE_CXX_COMPILER_LAUNCHER env CCACHE_BASEDIR=${PROJECT_SOURCE_DIR} CCACHE_DEPEND=1 CCACHE_PCH_EXTSUM=1
        CCACHE_SLOPPINESS=pch_defines,time_macros CCACHE_MAXSIZE=20G ${CCACHE})
    add_compile_options(-fdebug-prefix-map=${PROJECT_SOURCE_DIR}=.)
endif()

# In the test build only: the others go without precompiled headers, so that a missing include shows there.
if(TESTS AND CMAKE_CXX_COMPILER_ID STREQUAL "Clang")
    set(PRECOMPILING ON)
    add_link_options(-Wl,--gc-sections)  # the headers' unused functions call some that their libraries don't export
    add_compile_options("SHELL:-Xclang -fno-pch-timestamp")
    # CMake would also name the header itself, by an absolute path that the cache takes as it stands.
    set(CMAKE_CXX_COMPILE_OPTIONS_USE_PCH -Xclang -include-pch -Xclang <PCH_FILE>)
endif()

set(STANDARD_HEADERS algorithm array charconv chrono cmath cstdint deque filesystem fstream functional limits map memory
    numeric optional random ranges set span sstream stdexcept string string_view unordered_map utility variant vector)

# precompile_headers(TARGET [HEADER ...]): the standard headers, and those named, a change to which rebuilds the
# whole target.
function(precompile_headers target)
    if(NOT PRECOMPILING)
        return()
    endif()
    set(headers ${STANDARD_HEADERS} ${ARGN})
    list(TRANSFORM headers REPLACE ".+" "<\\0>")
    target_precompile_headers(${target} PRIVATE ${headers})

    # A precompiled header holds paths of its work tree. So each tree makes its own (the seed does nothing but keep
    # them apart in the cache), and the files that use it are cached by the .sum file, which is the same in all trees,
    # and by the content of the headers, which their lists of dependencies name.
    set(header ${CMAKE_CURRENT_BINARY_DIR}/CMakeFiles/${target}.dir/cmake_pch.hxx)
    string(MD5 tree ${CMAKE_BINARY_DIR})
    set_source_files_properties(${header}.cxx PROPERTIES COMPILE_FLAGS "-frandom-seed=${tree} -fpch-codegen")
    file(CONFIGURE OUTPUT ${header}.pch.sum CONTENT "${CMAKE_CXX_COMPILER_VERSION} ${headers}\n")

    # The code of the headers' inline functions and templates is made once, in this empty file, and not in every user.
    set(code ${CMAKE_CURRENT_BINARY_DIR}/${target}_headers.cpp)
    file(CONFIGURE OUTPUT ${code} CONTENT "")
    set_source_files_properties(${code} PROPERTIES COMPILE_FLAGS "-Xclang -building-pch-with-obj -ffunction-sections")
    target_sources(${target} PRIVATE ${code})
endfunction()

function(share_precompiled_headers target owner)
    if(PRECOMPILING)
        target_precompile_headers(${target} REUSE_FROM ${owner})
    endif()
endfunction()

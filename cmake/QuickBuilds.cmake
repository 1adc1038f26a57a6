# What makes builds quick: a compiler cache that all work trees of a machine share, and precompiled headers.

find_program(CCACHE ccache)
if(CCACHE)
    # Paths below the source folder count as relative, in the cache's keys and in the debug information alike.
    set(CMAKE_CXX_COMPILER_LAUNCHER env CCACHE_BASEDIR=${PROJECT_SOURCE_DIR} CCACHE_DEPEND=1 CCACHE_PCH_EXTSUM=1
        CCACHE_SLOPPINESS=pch_defines,time_macros CCACHE_MAXSIZE=20G ${CCACHE})
    add_compile_options(-fdebug-prefix-map=${PROJECT_SOURCE_DIR}=.)
endif()

if(CMAKE_CXX_COMPILER_ID STREQUAL "Clang")
    add_compile_options("SHELL:-Xclang -fno-pch-timestamp")
    # CMake would also name the header itself, by an absolute path that the cache takes as it stands.
    set(CMAKE_CXX_COMPILE_OPTIONS_USE_PCH -Xclang -include-pch -Xclang <PCH_FILE>)
endif()

# None of our own: a change to a precompiled header rebuilds everything.
set(STANDARD_HEADERS algorithm array charconv chrono cmath cstdint deque filesystem fstream functional limits map memory
    numeric optional random ranges set span sstream stdexcept string string_view unordered_map utility variant vector)

# precompile_headers(TARGET [HEADER ...]): the standard headers, and those named.
# With Clang only: the build with the machine's own compiler goes without, so that a missing include shows there.
function(precompile_headers target)
    if(NOT CMAKE_CXX_COMPILER_ID STREQUAL "Clang")
        return()
    endif()
    set(headers ${STANDARD_HEADERS} ${ARGN})
    list(TRANSFORM headers REPLACE ".+" "<\\0>")
    target_precompile_headers(${target} PRIVATE ${headers})

    # A precompiled header holds paths of its work tree. So each tree makes its own (the seed does nothing but keep
    # them apart in the cache), and the files that use it are cached by the .sum file, which is the same in all trees.
    set(header ${CMAKE_CURRENT_BINARY_DIR}/CMakeFiles/${target}.dir/cmake_pch.hxx)
    string(MD5 tree ${CMAKE_BINARY_DIR})
    set_source_files_properties(${header}.cxx PROPERTIES COMPILE_FLAGS -frandom-seed=${tree})
    file(CONFIGURE OUTPUT ${header}.pch.sum CONTENT "${CMAKE_CXX_COMPILER_VERSION} ${headers}\n")
endfunction()

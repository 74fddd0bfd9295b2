# How everything is compiled.

set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)
set(CMAKE_RUNTIME_OUTPUT_DIRECTORY ${PROJECT_BINARY_DIR})

if(NOT CMAKE_BUILD_TYPE)
    set(CMAKE_BUILD_TYPE Release CACHE STRING "Release or Debug" FORCE)
endif()
# Line tables are all that a stack trace needs; pass -g in CXXFLAGS for a debugger session.
# Once it has inlined std::string, GCC 12 sees overruns that are none; the sanitizers look for the real ones.
set(CMAKE_CXX_FLAGS_RELEASE "-O2 -g1 -Wno-array-bounds -Wno-stringop-overflow")
set(CMAKE_CXX_FLAGS_DEBUG "-g1 -D_GLIBCXX_ASSERTIONS")

# Options structs leave fields out on purpose. GCC 12 sees overlapping copies in every "literal" + std::string.
add_compile_options(-Wall -Wextra -Werror -Wno-missing-field-initializers -Wno-restrict)
if(CMAKE_CXX_COMPILER_ID STREQUAL Clang)
    # It doesn't know all of these, and finds fault with the standard library of GCC 12. A precompiled header serves it
    # only where threads are on or off alike.
    add_compile_options(-Wno-unknown-warning-option -Wno-deprecated-declarations -pthread)
endif()
add_compile_options(-ffile-prefix-map=${PROJECT_SOURCE_DIR}/=)
# Exported symbols give the calls of an error's trace their names.
add_link_options(-fuse-ld=mold -rdynamic)

# Where ccache is installed, all clones of a machine share what any of them has compiled.
find_program(CCACHE ccache)
if(CCACHE)
    set(CMAKE_CXX_COMPILER_LAUNCHER env CCACHE_BASEDIR=${PROJECT_SOURCE_DIR} CCACHE_NOHASHDIR=1 CCACHE_INODECACHE=1
        CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime ${CCACHE})
    add_compile_options(-fpch-preprocess)
endif()

option(SANITIZE "Check addresses and undefined behaviour at run time" OFF)
if(SANITIZE)
    add_compile_options(-fsanitize=address,undefined,float-cast-overflow -fno-sanitize-recover=all
                        -fno-omit-frame-pointer)
    # A record for every use of a pointer would make each program 1.5 GB. The address check still catches the access
    # through a null or stray one.
    add_compile_options(-fno-sanitize=null,alignment,pointer-overflow)
    # Without relocations the programs are smaller again, and start at once.
    add_link_options(-fsanitize=address,undefined,float-cast-overflow -no-pie)
endif()

include_directories(${PROJECT_SOURCE_DIR}/src ${PROJECT_SOURCE_DIR})

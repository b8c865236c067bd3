# How everything is compiled and linked.

set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)

# All checkouts share one cache, because no object file contains an absolute path. Error messages name files from the
# repository's root. A checkout whose path has spaces shares nothing: its path would get into the others' object files.
if(NOT CMAKE_SOURCE_DIR MATCHES " ")
  set(base CCACHE_BASEDIR=${CMAKE_SOURCE_DIR})
endif()
set(CMAKE_CXX_COMPILER_LAUNCHER
    env ${base} CCACHE_NOHASHDIR=1 CCACHE_ABSSTDERR=1 CCACHE_MAXSIZE=20G
    CCACHE_DEPEND=1 CCACHE_SLOPPINESS=pch_defines,time_macros ccache)
add_compile_options(-ffile-prefix-map=${CMAKE_SOURCE_DIR}/= -ffile-prefix-map=../../= -ffile-compilation-dir=.)

set(CMAKE_CXX_FLAGS_RELEASE "-O2 -DNDEBUG")
# The checks that are left out would double the size of the code, and the address sanitizer finds most of their faults.
# The last line makes object files a quarter smaller.
set(CMAKE_CXX_FLAGS_TEST "-gline-tables-only -fno-omit-frame-pointer -D_GLIBCXX_ASSERTIONS \
-fsanitize=address,undefined -fno-sanitize=alignment,function,null,pointer-overflow,vptr -fno-sanitize-recover=all \
-Wa,--crel,--allow-experimental-crel -gz=zstd -fno-unique-section-names")
set(CMAKE_EXE_LINKER_FLAGS_TEST "-Wl,--compress-debug-sections=zstd -Wno-unused-command-line-argument")
if(FUZZ)
  add_compile_options(-fsanitize=fuzzer-no-link)
endif()

add_compile_options(
  -Wall -Wextra -Werror -Wnon-virtual-dtor -Wsuggest-override -Wimplicit-fallthrough
  -Wno-unused-parameter             # many listeners and overrides don't need all of theirs
  -Wno-missing-field-initializers   # members have their defaults where they are declared
  -Wno-deprecated-declarations)     # this standard library's std::stable_sort uses one

include_directories(${CMAKE_SOURCE_DIR})
include_directories(SYSTEM /usr/include/freetype2)

# lld finds symbols whatever the order of the libraries, so they may refer to each other. A program
# needs only those shared libraries that it really uses.
add_link_options(-fuse-ld=lld -Wl,--as-needed)
link_libraries(curl wslay ssl crypto zip z SDL2 freetype EGL GL)

# Thin archives point at the object files instead of copying them.
set(CMAKE_CXX_ARCHIVE_CREATE "<CMAKE_AR> qcsT <TARGET> <OBJECTS>")
set(CMAKE_CXX_ARCHIVE_APPEND "<CMAKE_AR> qsT <TARGET> <OBJECTS>")
set(CMAKE_CXX_ARCHIVE_FINISH "")

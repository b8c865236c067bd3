# How everything is compiled and linked.

set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)

# All checkouts of this repository share one compiler cache. They can do so because object files contain no absolute
# paths: error messages name each file by its path from the repository's root. A checkout whose path contains spaces
# must not share its object files, because its path would be in them.
if(NOT CMAKE_SOURCE_DIR MATCHES " ")
  set(base CCACHE_BASEDIR=${CMAKE_SOURCE_DIR})
endif()
set(CMAKE_CXX_COMPILER_LAUNCHER
    env ${base} CCACHE_NOHASHDIR=1 CCACHE_ABSSTDERR=1 CCACHE_MAXSIZE=20G
    CCACHE_DEPEND=1 CCACHE_SLOPPINESS=pch_defines,time_macros ccache)
add_compile_options(-ffile-prefix-map=${CMAKE_SOURCE_DIR}/= -ffile-prefix-map=../../= -ffile-compilation-dir=.)

set(CMAKE_CXX_FLAGS_RELEASE "-O2 -DNDEBUG")
# The checks that are switched off here would double the size of the code, and the address sanitizer finds most of the
# faults that they would find. The options in the last line make object files a quarter smaller.
set(CMAKE_CXX_FLAGS_TEST "-gline-tables-only -fno-omit-frame-pointer -D_GLIBCXX_ASSERTIONS \
-fsanitize=address,undefined -fno-sanitize=alignment,function,null,pointer-overflow,vptr -fno-sanitize-recover=all \
-Wa,--crel,--allow-experimental-crel -gz=zstd -fno-unique-section-names")
set(CMAKE_EXE_LINKER_FLAGS_TEST "-Wl,--compress-debug-sections=zstd -Wno-unused-command-line-argument")
if(FUZZ)
  add_compile_options(-fsanitize=fuzzer-no-link)
endif()

add_compile_options(
  -Wall -Wextra -Werror -Wnon-virtual-dtor -Wsuggest-override -Wimplicit-fallthrough
  -Wno-unused-parameter             # many listeners and overrides don't need all their parameters
  -Wno-missing-field-initializers   # members have default values where they are declared
  -Wno-deprecated-declarations)     # this standard library's std::stable_sort uses one

# On ARM the compiler would combine a multiplication and an addition into one instruction, which rounds once instead of
# twice. Then some prices would differ by 1 from those that the server computes.
if(NOT CMAKE_SYSTEM_PROCESSOR STREQUAL x86_64)
  add_compile_options(-ffp-contract=off)
endif()

include_directories(${CMAKE_SOURCE_DIR})
include_directories(SYSTEM ${CMAKE_SYSROOT}/usr/include/freetype2)

# For lld the order of the libraries doesn't matter, so they may refer to each other. With --as-needed, a program loads
# only those shared libraries that it uses.
add_link_options(-fuse-ld=lld -Wl,--as-needed)
link_libraries(curl wslay ssl crypto zip z png SDL2 freetype EGL GL)

# The static libraries are thin archives: they refer to the object files instead of containing copies.
set(CMAKE_CXX_ARCHIVE_CREATE "<CMAKE_AR> qcsT <TARGET> <OBJECTS>")
set(CMAKE_CXX_ARCHIVE_APPEND "<CMAKE_AR> qsT <TARGET> <OBJECTS>")
set(CMAKE_CXX_ARCHIVE_FINISH "")

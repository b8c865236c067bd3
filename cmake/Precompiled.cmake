# Gives every source the precompiled cmake/Standard.h. In the test build, only those files are optimised in which the
# tests spend most of their time. That halves the time of the build. Each level of optimisation needs its own
# precompiled header.

set(hot_sources "^(libs/base/|engine/|demo/(DataFile|tour/Target)|tests/support/optimised)")

# The precompiled headers that CMake makes contain the path of their checkout. Here the compiler reads the header from
# the standard input instead. So the result contains no path and is the same in all checkouts, and ccache can use for
# one checkout what was compiled in another.
function(precompile level)
  string(TOUPPER ${CMAKE_BUILD_TYPE} type)
  separate_arguments(flags UNIX_COMMAND "${CMAKE_CXX_FLAGS} ${CMAKE_CXX_FLAGS_${type}}")
  get_directory_property(options COMPILE_OPTIONS)
  # When building for another machine, CMake adds these options only to its own commands.
  if(CMAKE_CXX_COMPILER_TARGET)
    list(APPEND options --target=${CMAKE_CXX_COMPILER_TARGET})
  endif()
  if(CMAKE_SYSROOT)
    list(APPEND options --sysroot=${CMAKE_SYSROOT})
  endif()
  set(header ${CMAKE_SOURCE_DIR}/cmake/Standard.h)
  set(output ${CMAKE_BINARY_DIR}/standard${level}.pch)
  add_custom_command(OUTPUT ${output} DEPENDS ${header} ${CMAKE_CXX_COMPILER} DEPFILE ${output}.d WORKING_DIRECTORY /
    COMMAND sh -c "exec \"$@\" <\"$0\"" ${header}
            ${CMAKE_CXX_COMPILER} -std=c++${CMAKE_CXX_STANDARD} ${flags} ${options} ${level} -fpch-instantiate-templates
            -Xclang -fno-pch-timestamp -MD -MF ${output}.d -o ${output} -x c++-header -
    VERBATIM
    COMMENT "Precompiling the standard library (${level})")
  add_custom_target(standard${level} DEPENDS ${output})
endfunction()

function(use_precompiled_header)
  set(usual -O0)
  set(hot -O1)
  if(CMAKE_BUILD_TYPE STREQUAL Release)
    set(usual -O2)
    set(hot -O2)
  elseif(FUZZ)
    set(usual -O1)
  endif()

  get_directory_property(targets BUILDSYSTEM_TARGETS)
  foreach(target IN LISTS targets)
    get_target_property(sources ${target} SOURCES)
    list(FILTER sources INCLUDE REGEX "[.]cpp$")
    foreach(source IN LISTS sources)
      set(level ${usual})
      if(source MATCHES "${hot_sources}")
        set(level ${hot})
      endif()
      if(NOT TARGET standard${level})
        precompile(${level})
      endif()
      add_dependencies(${target} standard${level})
      set_source_files_properties(${source} PROPERTIES COMPILE_OPTIONS "${level};-include-pch;standard${level}.pch"
                                  OBJECT_DEPENDS ${CMAKE_BINARY_DIR}/standard${level}.pch)
    endforeach()
  endforeach()
endfunction()

cmake_language(DEFER CALL use_precompiled_header)  # runs when all targets are defined

# Tests, benchmarks and fuzz tests. Their folders mirror the source tree.

# Links a program with the layers that it may use. For bench/engine/scene.cpp these are the layers up to that of
# engine/, and demo/. A program whose folder doesn't exist in the source tree gets all layers.
function(link_subject program folder)
  list(FILTER libraries INCLUDE REGEX "^demo")
  while(folder AND NOT layer_of_${folder})
    cmake_path(GET folder PARENT_PATH folder)
  endwhile()
  if(folder)
    target_link_libraries(${program} layer-${layer_of_${folder}} ${libraries})
  else()
    target_link_libraries(${program} every-layer)
  endif()
endfunction()

function(add_cases name)
  add_test(NAME ${name} COMMAND tests ${ARGN})
  set_tests_properties(${name} PROPERTIES TIMEOUT 1800 FAIL_REGULAR_EXPRESSION "test cases: +0 ")
endfunction()

# All tests are in one program, `tests`, which ctest starts once for each folder. If each folder had its own program,
# the whole game would be on the disk a hundred times. A folder's own program is built only on demand: tests/libs/base
# has test-libs-base.
function(add_tests)
  add_library(test-support OBJECT tests/support/main.cpp)
  add_executable(tests)
  target_link_libraries(tests test-support every-layer)
  file(GLOB_RECURSE files CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR}/tests tests/*.cpp)
  list(FILTER files EXCLUDE REGEX "^support/")
  foreach(file IN LISTS files)
    cmake_path(GET file PARENT_PATH folder)
    string(REPLACE "/" "-" program test-${folder})
    if(NOT TARGET ${program})
      add_library(${program}-cases OBJECT)
      target_compile_definitions(${program}-cases PRIVATE IN_A_TEST)
      target_link_libraries(tests ${program}-cases)
      if(NOT folder MATCHES "^play")
        add_cases(${program} --source-file=tests/${folder}/* --source-file-exclude=tests/${folder}/*/*)
      endif()

      add_executable(${program} EXCLUDE_FROM_ALL)
      target_link_libraries(${program} ${program}-cases test-support every-layer)
    endif()
    target_sources(${program}-cases PRIVATE tests/${file})
    # Tests that play the whole game are slow. So ctest starts each of their files separately, and all cores have work.
    if(folder MATCHES "^play")
      cmake_path(GET file STEM name)
      add_cases(${program}-${name} --source-file=tests/${file})
    endif()
  endforeach()

  # The game itself plays each tour.
  file(GLOB tours CONFIGURE_DEPENDS tests/tours/*.tour)
  foreach(tour IN LISTS tours)
    cmake_path(GET tour STEM name)
    add_test(NAME tour-${name} COMMAND town-shop --tour ${tour})
    set_tests_properties(tour-${name} PROPERTIES TIMEOUT 300)
  endforeach()
  cmake_path(GET CMAKE_BINARY_DIR FILENAME build)
  add_test(NAME tour-renamed-data COMMAND ${CMAKE_COMMAND} -E env BUILD=${build} ${CMAKE_SOURCE_DIR}/tools/renamed-data)
  set_tests_properties(tour-renamed-data PROPERTIES TIMEOUT 300)
endfunction()

# Many object files contain the same functions, such as those of C++ templates, and the linker takes the first copy. So
# these programs link the optimised files first. See tests/support/optimised.cpp.
function(link_optimised_first)
  add_library(optimised OBJECT tests/support/optimised.cpp)
  foreach(program IN LISTS ARGN)
    target_sources(${program} PRIVATE $<TARGET_OBJECTS:optimised> $<TARGET_OBJECTS:libs-base> $<TARGET_OBJECTS:engine>)
  endforeach()
endfunction()

# One program for each file of bench/ or fuzz/, built on demand: bench/engine/scene.cpp is
# bench-engine-scene. The target `bench` or `fuzz` builds them all. The arguments after `top` are link options.
function(add_programs top)
  add_custom_target(${top})
  file(GLOB_RECURSE files CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR}/${top} ${top}/*.cpp)
  foreach(file IN LISTS files)
    cmake_path(REMOVE_EXTENSION file OUTPUT_VARIABLE subject)
    string(REPLACE "/" "-" program ${top}-${subject})
    add_executable(${program} EXCLUDE_FROM_ALL ${top}/${file})
    target_link_options(${program} PRIVATE ${ARGN})
    link_subject(${program} ${subject})
    add_dependencies(${top} ${program})
  endforeach()
endfunction()

# Defines targets that compile one header each, to prove that the header includes all that it needs. A header with a
# .cpp of its name needs no target, because that .cpp includes it first. `./test` builds only the targets that
# tools/needed names.
function(add_header_check)
  list(TRANSFORM top_folders APPEND "/*.h" OUTPUT_VARIABLE patterns)
  file(GLOB_RECURSE headers CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR} ${patterns})
  set(sources)
  foreach(header IN LISTS headers)
    string(REGEX REPLACE "h$" "cpp" own ${header})
    if(NOT EXISTS ${CMAKE_SOURCE_DIR}/${own})
      file(CONFIGURE OUTPUT headers/${own} CONTENT "#include \"${header}\"\n")
      list(APPEND sources ${CMAKE_BINARY_DIR}/headers/${own})
    endif()
  endforeach()
  if(sources)
    add_library(headers OBJECT EXCLUDE_FROM_ALL ${sources})
  endif()
endfunction()

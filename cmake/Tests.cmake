# Each folder of tests/ becomes one program that links the layers its subject may use.

add_library(test-support OBJECT tests/support/main.cpp)

file(GLOB_RECURSE tests CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR}/tests tests/*.cpp)
list(FILTER tests EXCLUDE REGEX "^support/")
foreach(test IN LISTS tests)
  cmake_path(GET test PARENT_PATH folder)
  list(APPEND tests_in_${folder} tests/${test})
  list(APPEND test_folders ${folder})
endforeach()
list(REMOVE_DUPLICATES test_folders)

foreach(folder IN LISTS test_folders)
  # tests/engine/scene tests a part of the library engine.
  set(subject ${folder})
  while(subject AND NOT layer_of_${subject})
    cmake_path(GET subject PARENT_PATH subject)
  endwhile()
  if(subject)
    set(layer layer-${layer_of_${subject}})
  else()
    set(layer every-layer)
  endif()

  string(REPLACE "/" "-" program test-${folder})
  add_executable(${program} ${tests_in_${folder}})
  target_link_libraries(${program} test-support ${layer})
  add_test(NAME ${program} COMMAND ${program})
  set_tests_properties(${program} PROPERTIES TIMEOUT 300)
endforeach()

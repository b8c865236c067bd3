# Makes one static library of each folder that cmake/layers.txt names, and for each layer a target
# `layer-N` that links its libraries and those of all layers below.

set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS cmake/layers.txt)
file(STRINGS cmake/layers.txt layers REGEX "^[^#]")

file(GLOB_RECURSE sources CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR}
  libs/*.cpp engine/*.cpp social_sdk/*.cpp core/*.cpp game/*.cpp external/*.cpp gui/*.cpp
  debug/*.cpp app/*.cpp demo/*.cpp)
list(REMOVE_ITEM sources app/main.cpp demo/main.cpp)

# Which folders are there, and the layer of each.
string(REPLACE " " ";" named "${layers}")
set(top 0)
foreach(layer IN LISTS layers)
  math(EXPR top "${top} + 1")
  add_library(layer-${top} INTERFACE)
  string(REPLACE " " ";" folders "${layer}")
  foreach(folder IN LISTS folders)
    if(folder MATCHES "[*]$")
      file(GLOB found LIST_DIRECTORIES true RELATIVE ${CMAKE_SOURCE_DIR} ${folder})
      list(REMOVE_ITEM found ${named})
    else()
      set(found ${folder})
    endif()
    foreach(one IN LISTS found)
      set(layer_of_${one} ${top})
      list(APPEND all_folders ${one})
    endforeach()
  endforeach()
endforeach()

# The deepest folders take their sources first: core/network before core.
list(SORT all_folders ORDER DESCENDING)
foreach(folder IN LISTS all_folders)
  set(own ${sources})
  list(FILTER own INCLUDE REGEX "^${folder}/")
  if(own)
    list(REMOVE_ITEM sources ${own})
    string(REPLACE "/" "-" library ${folder})
    add_library(${library} STATIC ${own})
    target_link_libraries(layer-${layer_of_${folder}} INTERFACE ${library})
  endif()
endforeach()
if(sources)
  message(FATAL_ERROR "No folder in cmake/layers.txt holds these files. Name their folder there:\n${sources}")
endif()

foreach(layer RANGE 2 ${top})
  math(EXPR below "${layer} - 1")
  target_link_libraries(layer-${layer} INTERFACE layer-${below})
endforeach()
add_library(every-layer ALIAS layer-${top})

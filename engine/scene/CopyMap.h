#pragma once

#include <utility>
#include <vector>

#include "libs/base/Ref.h"

namespace engine {

class Component;
class SceneObject;

// Maps the objects and components of a tree to their copies while the tree is copied.
class CopyMap {
 public:
  void Add(const SceneObject& original, SceneObject& copy) { _objects.emplace_back(&original, &copy); }
  void Add(const Component& original, Component& copy) { _components.emplace_back(&original, &copy); }
  // Copies the authored fields of all components in this map. References to originals become references to
  // their copies.
  void CopyFields();

  // While CopyFields runs, returns the copy of the object or component `part`, and sets `life` to the copy's
  // AliveFlag. Outside the copied tree, returns `part` itself.
  static void* Twin(void* part, AliveFlag& life);

 private:
  // The memory of an original object or component. References to it may point to any address in this range.
  struct Range {
    const char* begin;
    const char* end;
    char* copy;
    const Tracked* owner;
  };
  void SortRanges();

  static CopyMap* current;
  std::vector<std::pair<const SceneObject*, SceneObject*>> _objects;
  std::vector<std::pair<const Component*, Component*>> _components;
  std::vector<Range> _ranges;  // filled when the first reference is copied
};

}  // namespace engine

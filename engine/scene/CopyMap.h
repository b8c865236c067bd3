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
  // Copies the authored fields of all components. References inside the tree then point into the copy.
  void CopyFields();

  // While CopyFields runs: returns the counterpart of `part` in the copy, and sets `life` to the flag of the
  // counterpart's owner. Parts outside the tree are returned unchanged.
  static void* Twin(void* part, AliveFlag& life);

 private:
  // The memory of an original. A reference may point to any base class inside it, so addresses are compared.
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

#pragma once

#include <utility>
#include <vector>

#include "libs/base/Ref.h"

namespace engine {

class Component;
class SceneObject;

// While a tree is copied: which part of the copy stands for which part of the original.
class CopyMap {
 public:
  void Add(const SceneObject& original, SceneObject& copy) { _objects.emplace_back(&original, &copy); }
  void Add(const Component& original, Component& copy) { _components.emplace_back(&original, &copy); }
  // Copies the authored fields of all components; references inside the tree come to point into the copy.
  void CopyFields();

  // While CopyFields runs: what stands for `part` in the copy, and its life. Parts outside the tree stay as
  // they are.
  static void* Twin(void* part, AliveFlag& life);

 private:
  // The memory of an original. A reference may point at any base inside it, so addresses are compared, not
  // types.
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
  std::vector<Range> _ranges;  // made when the first reference asks
};

}  // namespace engine

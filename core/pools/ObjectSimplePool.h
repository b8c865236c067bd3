#pragma once

#include <vector>

#include "core/pools/PoolObject.h"
#include "core/pools/PoolTag.h"

namespace core {

// The pool of one template's copies. If all copies are in use, GetItem makes another one.
class ObjectSimplePool {
 public:
  // Unused objects are kept below `root`.
  ObjectSimplePool(Ref<SceneObject> original, Ref<SceneObject> root, PoolTag poolTag)
      : _original(std::move(original)), _root(std::move(root)), _poolTag(poolTag) {}

  PoolTag poolTag() const { return _poolTag; }
  size_t Count() const { return _objects.size(); }
  size_t CountUsedItems() const;

  void Warm(int32_t count);
  Ref<PoolObject> GetItem();
  // Destroys all objects, even those in use.
  void ClearAll();

 private:
  Ref<PoolObject> Create();

  Ref<SceneObject> _original, _root;
  PoolTag _poolTag;
  std::vector<Ref<PoolObject>> _objects;
  size_t _lastIndex = 0;
};

}  // namespace core

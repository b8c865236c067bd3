/*
 * Keeps the copies of one template and hands out a free one. GetItem doesn't mark its result as
 * used; that happens only in PoolObject::Spawn.
 */
#include "core/pools/ObjectSimplePool.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"

namespace core {

size_t ObjectSimplePool::CountUsedItems() const {
  return size_t(std::ranges::count_if(
      _objects, [](const Ref<PoolObject>& object) { return object && !object->isFree(); }));
}

void ObjectSimplePool::Warm(int32_t count) {
  for (int32_t i = 0; i < count; ++i) Create();
}

Ref<PoolObject> ObjectSimplePool::Create() {
  Ref<SceneObject> copy = _original->Copy(_root);
  copy->transform().SetLocalPosition({});
  copy->transform().SetLocalScale(Vector3::One());
  copy->SetActive(false);
  return _objects.emplace_back(copy->GetOrAdd<PoolObject>());
}

Ref<PoolObject> ObjectSimplePool::GetItem() {
  std::erase(_objects, nullptr);  // removes objects that were destroyed together with their parent
  for (size_t tries = 0; tries < _objects.size(); ++tries) {
    // The search starts after the object returned last: with 3 objects and `_lastIndex` 2, it
    // tries 0, 1, 2. The modulo also brings the index back into range after the list has shrunk.
    _lastIndex = (_lastIndex + 1) % _objects.size();
    if (_objects[_lastIndex]->isFree()) return _objects[_lastIndex];
  }
  return Create();
}

void ObjectSimplePool::ClearAll() {
  // The list is emptied first, so code that runs during Destroy can't disturb this loop.
  for (const Ref<PoolObject>& object : std::exchange(_objects, {}))
    if (object) object->object().Destroy();
}

}  // namespace core

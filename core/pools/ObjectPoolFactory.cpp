/*
 * Copies a template asset for an object pool and destroys those copies again. CreateObject calls
 * Find, checks the template's component and then calls CopyOf, which records the id of the new
 * copy. Dispose accepts only recorded ids, so an object from elsewhere, or one already disposed
 * of, raises an exception.
 */
#include "core/pools/ObjectPoolFactory.h"

#include "core/storage/FileUtility.h"
#include "engine/assets/Assets.h"

namespace core {

PoolTemplate::PoolTemplate(std::string resourceId, std::string resourcePath, Ref<SceneObject> creationPoint,
                           Copies copies)
    : _resourceId(std::move(resourceId)),
      _resourcePath(std::move(resourcePath)),
      _creationPoint(std::move(creationPoint)),
      _copies(copies) {
  if (!_creationPoint) throw ArgumentMissingError("creationPoint");
  if (_resourceId.empty()) throw ArgumentError("resourceId cannot be null or empty", "resourceId");
}

Ref<SceneObject> PoolTemplate::Find() const {
  Ref<SceneObject> found = FindAsset<SceneObject>(FileUtility::appendToPath(_resourcePath, _resourceId));
  if (!found)
    throw CannotCreateResourceException(
        Format("Cannot create resource with path {0} and id: {1}", _resourcePath, _resourceId));
  return found;
}

Ref<SceneObject> PoolTemplate::CopyOf(const Ref<SceneObject>& original) {
  bool wasActive = original->isActive();
  // A copy takes over the template's active state, so the template is switched off first and gets
  // its own state back afterwards.
  if (_copies == Copies::inactive) original->SetActive(false);
  Ref<SceneObject> copy = original->Copy(_creationPoint);
  original->SetActive(wasActive);
  copy->SetName(_resourceId);
  _createdObjects.insert(copy->id());
  return copy;
}

void PoolTemplate::Dispose(const Component* item) {
  if (!item) throw ArgumentMissingError("objectRef");
  // `erase` returns the number of removed ids, which is 0 for an unknown object.
  if (!_createdObjects.erase(item->object().id()))
    throw CannotDisposeItemException(
        Format("Object: {0} not created in Factory and cannot be destroyed", item->object().path()));
  item->object().Destroy();
}

}  // namespace core

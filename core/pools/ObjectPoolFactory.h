#pragma once

#include <string>
#include <unordered_set>

#include "engine/scene/SceneObject.h"
#include "libs/base/Text.h"
#include "libs/utils/ObjectPool.h"

namespace core {

// The functions of ObjectPoolFactory that don't depend on its type T. They copy the template
// `resourcePath`/`resourceId`, and place the copies below `creationPoint`.
class PoolTemplate {
 public:
  // Whether new copies are active like the template, or always inactive.
  enum class Copies : bool { asTemplate, inactive };

  PoolTemplate(std::string resourceId, std::string resourcePath, Ref<SceneObject> creationPoint,
               Copies copies);

 protected:
  // Returns the template. Raises a CannotCreateResourceException if it is missing.
  Ref<SceneObject> Find() const;
  // The copy has the template's name.
  Ref<SceneObject> CopyOf(const Ref<SceneObject>& original);
  void Dispose(const Component* item);

  std::string _resourceId, _resourcePath;

 private:
  Ref<SceneObject> _creationPoint;
  Copies _copies;
  std::unordered_set<uint64_t> _createdObjects;
};

// Makes scene objects for an ObjectPool, and destroys them for it.
template <class T>
class ObjectPoolFactory : public IObjectFactory<T>, public IObjectDisposer<T>, private PoolTemplate {
 public:
  using PoolTemplate::Copies;
  ObjectPoolFactory(std::string resourceId, std::string resourcePath, Ref<SceneObject> creationPoint,
                    Copies copies = Copies::asTemplate)
      : PoolTemplate(std::move(resourceId), std::move(resourcePath), std::move(creationPoint), copies) {}

  Ref<T> CreateObject() override {
    Ref<SceneObject> original = Find();
    if (!original->template Get<T>())
      throw CannotCreateResourceException(
          Format("Component of type: {0} not exist on resources: {1}", NameOfType<T>(), _resourceId));
    return CopyOf(original)->template Get<T>();
  }
  void DisposeItem(Ref<T> objectRef) override { Dispose(objectRef.get()); }
};

}  // namespace core

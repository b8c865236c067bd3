#pragma once

#include "engine/assets/Assets.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

namespace core {

// The settings of a pool of empty objects. Each object loads its content when it is first used.
struct PoolObjectSetting {
  std::string name;
  uint32_t objectCount = 0;
  // Folder and name of the template for the empty objects.
  std::string poolPath, objectName;
  std::string innerObjectPath;  // the address of the template that each object loads as its content
  FIELDS(name, objectCount, poolPath, objectName, innerObjectPath)
};

struct PoolObjectSettings : SettingsAsset {
  std::vector<PoolObjectSetting> pools;
  FIELDS(pools)
};

// An empty object in a pool. Its content is loaded when the object is first shown, and stays loaded while it
// is hidden.
class AddressablePoolElement final : public Component {
 public:
  void LoadInnerElement(const std::string& path);
  void HideElement() { object().SetActive(false); }
  // Destroys the whole object, not only its content.
  void UnloadInnerElement() { object().Destroy(); }
  const Ref<SceneObject>& innerObject() const { return _innerGO; }

 private:
  bool _onLoad = false;
  Ref<SceneObject> _innerGO;
};

// Creates and deletes the pools in PoolObjectSettings. Animation clips call these functions with a pool's
// name.
class PoolManager final : public Component {
 public:
  void CreateAddressablePoolByKey(const std::string& poolKey);
  void DeleteAddressablePoolByKey(const std::string& poolKey);

 private:
  AUTHORED(SceneObject, _initPoint);
};

}  // namespace core

#pragma once

#include "engine/assets/Assets.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

namespace core {

// A pool of empty objects that load their content from an address when they are first used.
struct PoolObjectSetting {
  std::string name;
  uint32_t objectCount = 0;
  std::string poolPath, objectName;  // folder and name of the empty objects' template
  std::string innerObjectPath;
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
  // Destroys this object with its content.
  void UnloadInnerElement() { object().Destroy(); }
  const Ref<SceneObject>& innerObject() const { return _innerGO; }

 private:
  bool _onLoad = false;
  Ref<SceneObject> _innerGO;
};

// Creates pools by their names in the settings, for templates and animations that need them.
class PoolManager final : public Component {
 public:
  void CreateAddressablePoolByKey(const std::string& poolKey);
  void DeleteAddressablePoolByKey(const std::string& poolKey);

 private:
  AUTHORED(SceneObject, _initPoint);
};

}  // namespace core

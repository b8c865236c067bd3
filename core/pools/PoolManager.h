#pragma once

#include "engine/assets/Assets.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

namespace core {

// A pool whose objects are shells: what they show has an address of its own.
struct PoolObjectSetting {
  std::string name;
  uint32_t objectCount = 0;
  std::string poolPath, objectName;  // folder and name of the shells' template
  std::string innerObjectPath;
  FIELDS(name, objectCount, poolPath, objectName, innerObjectPath)
};

struct PoolObjectSettings : SettingsAsset {
  std::vector<PoolObjectSetting> pools;
  FIELDS(pools)
};

// A shell in a pool. Its content comes when it is first shown, and stays while it is hidden.
class AddressablePoolElement final : public Component {
 public:
  void LoadInnerElement(const std::string& path);
  void HideElement() { object().SetActive(false); }
  // Destroys the shell with its content, as a factory does when it disposes of it.
  void UnloadInnerElement() { object().Destroy(); }
  const Ref<SceneObject>& innerObject() const { return _innerGO; }

 private:
  bool _onLoad = false;
  Ref<SceneObject> _innerGO;
};

// Makes the pools of the settings by name, for templates and clips that ask for them.
class PoolManager final : public Component {
 public:
  void CreateAddressablePoolByKey(const std::string& poolKey);
  void DeleteAddressablePoolByKey(const std::string& poolKey);

 private:
  AUTHORED(SceneObject, _initPoint);
};

}  // namespace core

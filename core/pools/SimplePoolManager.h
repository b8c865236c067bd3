#pragma once

#include <map>
#include <memory>
#include <set>

#include "core/pools/ObjectSimplePool.h"
#include "libs/base/Event.h"

namespace core {

struct PreWarmBindings {
  std::string template_;
  PoolScope scope = PoolScope::sUI;
  int32_t count = 0;
  FIELDS(template_, scope, count)
};

// Reuses short-lived effects and parts of windows, so that they don't have to be created while the game is
// busy. The SimplePoolManager is in the scene that stays loaded until the client ends.
//
//   _glow = SimplePoolManager::Spawn("UI_Large_Glow_common", _glowRoot);
//   if (_glow) _glow->Release();
class SimplePoolManager final : public Component {
 public:
  // None until the manager's scene is loaded.
  static Ref<SimplePoolManager> instance();

  // Returns an unused copy of the template at this path, or none if there is no such template. For a template
  // in `_preWarmTemplates`, `path` is the template's name. Without `parent`, the copy is placed below a
  // permanent object. When the copy is released, the returned reference becomes none, and so do references
  // made from it with As<…>().
  static Ref<PoolObject> Spawn(const std::string& path, const Ref<SceneObject>& parent = {},
                               PoolScope scope = PoolScope::sUI, PoolTag poolTag = PoolTag::None,
                               const Vector3& position = {}, const Quaternion& rotation = {});

  // Returns an unused copy of the template at this address. The first call starts to load the template in the
  // background. Until it is loaded, the result is none.
  static Ref<PoolObject> SpawnAddressable(const std::string& address, const Ref<SceneObject>& parent = {},
                                          PoolScope scope = PoolScope::sUI, PoolTag poolTag = PoolTag::None);

  // Creates a pool with `size` objects before they are needed.
  void WarmPool(const std::string& path, int32_t size, PoolScope scope, PoolTag poolTag);
  // Like WarmPool, but first loads the template at this address in the background.
  void AsyncWarmPool(const std::string& address, int32_t size, PoolScope scope, PoolTag poolTag);
  Event<const std::string&> OnWarmComplete;  // with the path or address of the pool that is ready

  // Destroys all objects of this pool, even those in use.
  void ClearPool(const std::string& path);
  // Destroys all objects of the pools with this tag, even those in use.
  void ReleaseTag(PoolTag poolTag);
  void PrintStatus() const;

 protected:
  void Created() override;
  void Frame() override;

 private:
  void AddPool(const std::string& name, const Ref<SceneObject>& original, int32_t size, PoolScope scope,
               PoolTag poolTag);
  const Ref<SceneObject>& GetRootByScope(PoolScope scope) const {
    return scope == PoolScope::sUI ? _rootUI : _root3d;
  }

  std::string Status() const;

  SETTING(bool, _logStatus, false);  // logs the pools whenever they change
  AUTHORED(SceneObject, _root3d);
  AUTHORED(SceneObject, _rootUI);
  SETTING(std::vector<PreWarmBindings>, _preWarmTemplates);
  // The keys are the templates' paths or addresses, and for `_preWarmTemplates` their names. Creating an
  // object may change this map.
  std::map<std::string, std::shared_ptr<ObjectSimplePool>> _templateLookup;
  std::set<std::string> _warming;  // addresses of templates that are being loaded
  std::string _loggedStatus;
};

}  // namespace core

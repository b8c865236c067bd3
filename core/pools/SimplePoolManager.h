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

// Lends out short-lived effects and parts of windows, so that nothing has to be made while the game is at its
// busiest. It stands in the scene that stays for the whole run.
//
//   _glow = SimplePoolManager::Spawn("UI_Large_Glow_common", _glowRoot);
//   if (_glow) _glow->Release();
class SimplePoolManager final : public Component {
 public:
  // The one in the scene. Using it before it is there raises a NullReferenceError.
  static Ref<SimplePoolManager> instance();

  // An object of the template at this path; one that is made in advance is known by its bare name as well.
  // None when there is no such template. The reference is good until the object is released; As<…>() keeps it
  // so. Without a parent the object lies below the root of its scope.
  static Ref<PoolObject> Spawn(const std::string& path, const Ref<SceneObject>& parent = {},
                               PoolScope scope = PoolScope::sUI, PoolTag poolTag = PoolTag::None,
                               const Vector3& position = {}, const Quaternion& rotation = {});

  // The same for a template with an address. None until its pool has been filled, which the first call
  // begins.
  static Ref<PoolObject> SpawnAddressable(const std::string& address, const Ref<SceneObject>& parent = {},
                                          PoolScope scope = PoolScope::sUI, PoolTag poolTag = PoolTag::None);

  // Makes a pool with objects in advance: at once, or when the template at this address has come.
  void WarmPool(const std::string& path, int32_t size, PoolScope scope, PoolTag poolTag);
  void AsyncWarmPool(const std::string& address, int32_t size, PoolScope scope, PoolTag poolTag);
  Event<const std::string&> OnWarmComplete;  // with the path or address

  // Destroys all objects of these pools, those in use as well.
  void ClearPool(const std::string& path);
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

  SETTING(bool, _logStatus, false);  // log the pools whenever they change
  AUTHORED(SceneObject, _root3d);
  AUTHORED(SceneObject, _rootUI);
  SETTING(std::vector<PreWarmBindings>, _preWarmTemplates);
  // By path, or by the name of what was made in advance. Making an object may use this map again.
  std::map<std::string, std::shared_ptr<ObjectSimplePool>> _templateLookup;
  std::set<std::string> _warming;  // addresses
  std::string _loggedStatus;
};

}  // namespace core

/*
 * Keeps one pool per template and spawns objects from it. Spawn looks up the pool, creates it
 * through WarmPool if needed, and takes an object from it. SpawnAddressable returns none while
 * AsyncWarmPool loads the template, and its callback then adds the pool. Both ways of warming end
 * in AddPool and raise OnWarmComplete, which the pools made in Created don't.
 */
#include "core/pools/SimplePoolManager.h"

#include "engine/assets/Assets.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace core {
namespace {

Ref<SimplePoolManager>& Instance() { return ResettableSingleton<Ref<SimplePoolManager>>(); }

}  // namespace

Ref<SimplePoolManager> SimplePoolManager::instance() { return Instance(); }

void SimplePoolManager::Created() {
  // Set before the pools are warmed, because code run by the new copies may already ask for the
  // instance.
  Instance() = this;
  for (const PreWarmBindings& binding : _preWarmTemplates)
    if (Ref<SceneObject> original = FindAsset<SceneObject>(binding.template_))
      AddPool(original->name(), original, binding.count, binding.scope, PoolTag::None);
}

void SimplePoolManager::AddPool(const std::string& name, const Ref<SceneObject>& original, int32_t size,
                                PoolScope scope, PoolTag poolTag) {
  if (_templateLookup.contains(name))
    CustomLog::LogWarning(Format("Pool for template {0} has already been created", name));
  auto pool = std::make_shared<ObjectSimplePool>(original, GetRootByScope(scope), poolTag);
  // Entered before Warm, so that code run by a new copy finds this pool instead of creating
  // another for the same template.
  _templateLookup[name] = pool;
  pool->Warm(size);
}

void SimplePoolManager::WarmPool(const std::string& path, int32_t size, PoolScope scope, PoolTag poolTag) {
  Ref<SceneObject> original = FindAsset<SceneObject>(path);
  if (!original) return;
  AddPool(path, original, size, scope, poolTag);
  OnWarmComplete.Raise(path);
}

void SimplePoolManager::AsyncWarmPool(const std::string& address, int32_t size, PoolScope scope,
                                      PoolTag poolTag) {
  if (!_warming.insert(address).second)
    return CustomLog::LogWarning("Async warm " + address + " not finished yet");
  // Copies the arguments, since the caller's strings may be gone when the load ends. `self` is
  // none if the manager was destroyed meanwhile.
  auto complete = [=, self = Ref(this)](AsyncOperation& load) {
    if (!self) return;
    // Removed even if the load failed, so that a later call can try again.
    self->_warming.erase(address);
    Ref<SceneObject> original = static_cast<AssetLoad<SceneObject>&>(load).result();
    if (!original) return;
    self->AddPool(address, original, size, scope, poolTag);
    self->OnWarmComplete.Raise(address);
  };
  LoadAsset<SceneObject>(address)->onCompleted.Add(std::move(complete)).Keep();
}

Ref<PoolObject> SimplePoolManager::SpawnAddressable(const std::string& address,
                                                    const Ref<SceneObject>& parent, PoolScope scope,
                                                    PoolTag poolTag) {
  if (instance()->_templateLookup.contains(address)) return Spawn(address, parent, scope, poolTag);
  instance()->AsyncWarmPool(address, 1, scope, poolTag);
  return {};
}

// `poolTag` counts only if this call creates the pool; an existing pool keeps its tag. `scope`
// also picks the root when `parent` is none.
Ref<PoolObject> SimplePoolManager::Spawn(const std::string& path, const Ref<SceneObject>& parent,
                                         PoolScope scope, PoolTag poolTag, const Vector3& position,
                                         const Quaternion& rotation) {
  SimplePoolManager& manager = *instance();
  if (!manager._templateLookup.contains(path)) manager.WarmPool(path, 1, scope, poolTag);
  // WarmPool adds no entry if the template is missing, so the result is checked again.
  auto found = manager._templateLookup.find(path);
  if (found == manager._templateLookup.end()) return {};
  // This copy of the pointer keeps the pool alive if making an object removes its entry from the
  // map.
  std::shared_ptr<ObjectSimplePool> pool = found->second;
  return pool->GetItem()->Spawn(parent ? parent : manager.GetRootByScope(scope), position, rotation);
}

void SimplePoolManager::ReleaseTag(PoolTag poolTag) {
  std::erase_if(_templateLookup, [poolTag](const auto& entry) {
    if (entry.second->poolTag() != poolTag) return false;
    entry.second->ClearAll();
    return true;
  });
}

void SimplePoolManager::ClearPool(const std::string& path) {
  // The entry leaves the map before its objects are destroyed. For an unknown path, `extract`
  // returns an empty handle and nothing happens.
  if (auto pool = _templateLookup.extract(path)) pool.mapped()->ClearAll();
}

std::string SimplePoolManager::Status() const {
  std::vector<std::string> lines;
  for (const auto& [path, pool] : _templateLookup)
    lines.push_back(Format("Object Pool for Template: {0} In Use: {1} Total {2}", path,
                           pool->CountUsedItems(), pool->Count()));
  return Join(lines, "\n");
}

void SimplePoolManager::PrintStatus() const { CustomLog::Log(Status()); }

void SimplePoolManager::Frame() {
  // `exchange` stores the current text and returns the one from the last check, so the pools are
  // logged only when a count or a path has changed.
  if (_logStatus && std::exchange(_loggedStatus, Status()) != Status()) PrintStatus();
}

}  // namespace core

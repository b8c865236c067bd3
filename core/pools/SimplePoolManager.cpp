#include "core/pools/SimplePoolManager.h"

#include "engine/assets/Assets.h"
#include "libs/base/PerRun.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace core {
namespace {

Ref<SimplePoolManager>& Instance() { return PerRun<Ref<SimplePoolManager>>(); }

}  // namespace

Ref<SimplePoolManager> SimplePoolManager::instance() { return Instance(); }

void SimplePoolManager::Created() {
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
  _templateLookup[name] = pool;
  pool->Warm(size);
}

void SimplePoolManager::WarmPool(const std::string& path, int32_t size, PoolScope scope, PoolTag poolTag) {
  if (Ref<SceneObject> original = FindAsset<SceneObject>(path)) AddPool(path, original, size, scope, poolTag);
}

Ref<PoolObject> SimplePoolManager::Spawn(const std::string& path, const Ref<SceneObject>& parent,
                                         PoolScope scope, PoolTag poolTag, const Vector3& position,
                                         const Quaternion& rotation) {
  SimplePoolManager& manager = *instance();
  if (!manager._templateLookup.contains(path)) manager.WarmPool(path, 1, scope, poolTag);
  auto found = manager._templateLookup.find(path);
  if (found == manager._templateLookup.end()) return {};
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

void SimplePoolManager::PrintStatus() const {
  for (const auto& [path, pool] : _templateLookup)
    CustomLog::Log(Format("Object Pool for Template: {0} In Use: {1} Total {2}", path, pool->CountUsedItems(),
                          pool->Count()));
}

}  // namespace core

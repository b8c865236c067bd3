/*
 * Builds pools of empty objects from a settings asset and loads each object's content on first
 * use. CreateAddressablePoolByKey looks up the setting, adds a ShellPool to the shared repository
 * under the key and then fills it. The ShellPool is also its pool's initializer: UseObject shows
 * an object and loads its content, and ReleaseObject hides it.
 */
#include "core/pools/PoolManager.h"

#include <algorithm>

#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "core/pools/ObjectPoolFactory.h"
#include "libs/logging/CustomLog.h"
#include "libs/utils/PoolsRepository.h"

namespace core {
namespace {

// A pool of empty objects. Each object loads its content when it is first used.
struct ShellPool final : IPoolObjectInitializer<AddressablePoolElement> {
  using Factory = ObjectPoolFactory<AddressablePoolElement>;

  ShellPool(const PoolObjectSetting& setting, const Ref<SceneObject>& root)
      : innerPath(setting.innerObjectPath),
        factory(
            std::make_shared<Factory>(setting.objectName, setting.poolPath, root, Factory::Copies::inactive)),
        pool(factory, factory, this) {}

  void UseObject(Ref<AddressablePoolElement> item, bool newlyCreated) override {
    item->LoadInnerElement(innerPath);
  }
  void ReleaseObject(Ref<AddressablePoolElement> item) override { item->HideElement(); }

  std::string innerPath;
  std::shared_ptr<Factory> factory;
  // Must stay declared after `factory`. Members are initialized in this order, and the pool
  // receives the factory both to make and to dispose of objects.
  ObjectPool<AddressablePoolElement> pool;
};

IPoolsRepository<std::string>& Pools() { return TheGame::ioc().Require<IPoolsRepository<std::string>>(); }

}  // namespace

void AddressablePoolElement::LoadInnerElement(const std::string& path) {
  object().SetActive(true);
  // `exchange` sets the flag and returns its old value, so an object that is hidden and shown
  // again during the load doesn't start a second one.
  if (_innerGO || std::exchange(_onLoad, true)) return;
  auto complete = [self = Ref(this)](AsyncOperation& load) {
    if (!self) return;
    // Cleared whatever the result is. If the load gave nothing, `_innerGO` stays empty and the
    // next use tries again.
    self->_onLoad = false;
    self->_innerGO = static_cast<AssetLoad<SceneObject>&>(load).result();
    if (self->_innerGO) self->_innerGO->SetActive(true);
  };
  InstantiateAsset(path, &object())->onCompleted.Add(std::move(complete)).Keep();
}

void PoolManager::CreateAddressablePoolByKey(const std::string& poolKey) {
  Ref<PoolObjectSettings> settings = FindAsset<PoolObjectSettings>("Settings/PoolObjectSettings");
  // Replaces the list of a missing settings asset, which then ends in the same error message as an
  // unknown key.
  static const std::vector<PoolObjectSetting> none;
  const std::vector<PoolObjectSetting>& all = settings ? settings->pools : none;
  auto setting = std::ranges::find(all, poolKey, &PoolObjectSetting::name);
  if (setting == all.end()) return CustomLog::LogError("There are no settings for the pool " + poolKey);

  auto shells = std::make_shared<ShellPool>(*setting, _initPoint);
  // The pointer refers to the inner pool but shares ownership of the whole ShellPool, so the
  // factory and the initializer live as long as the pool does.
  Pools().AddPool(poolKey, {shells, &shells->pool});
  shells->pool.SetAvalibleObjectsCount(setting->objectCount);
  shells->pool.GetItem();  // makes one of the objects visible
}

void PoolManager::DeleteAddressablePoolByKey(const std::string& poolKey) { Pools().RemovePool(poolKey); }

}  // namespace core

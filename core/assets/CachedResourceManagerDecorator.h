#pragma once

#include "core/assets/IResourceManager.h"
#include "core/assets/ITextureCache.h"

namespace core {

// Takes pictures from a cache if they are there, and otherwise from a resource manager. A cached picture is
// passed on at once and without a release handle. It stays in the cache when its parent object is destroyed.
class CachedResourceManagerDecorator {
 public:
  using ReleaseHandle = IResourceManager::ReleaseHandle;
  CachedResourceManagerDecorator(const IResourceManager& resourceManager, const ITextureCache& cache)
      : _resourceManager(resourceManager), _cache(cache) {}

  template <class T>
  Ref<T> getResource(const std::string& path) const {
    Ref<T> cached = _cache.Get<T>(path);
    return cached ? cached : _resourceManager.getResource<T>(path);
  }
  template <class T>
  void GetAddressableResource(const std::string& address, const Ref<SceneObject>& parent,
                              Delegate<Ref<T>> onComplete, Delegate<> onError = {}) const {
    if (Ref<T> cached = _cache.Get<T>(address)) return onComplete(cached);
    _resourceManager.GetAddressableResource<T>(address, parent, std::move(onComplete), std::move(onError));
  }
  template <class T>
  void GetAddressableResourceWithReleaseHandler(const std::string& address, const Ref<SceneObject>& parent,
                                                Delegate<Ref<T>, ReleaseHandle> onComplete,
                                                Delegate<> onError = {}) const {
    if (Ref<T> cached = _cache.Get<T>(address)) return onComplete(cached, nullptr);
    _resourceManager.GetAddressableResourceWithReleaseHandler<T>(address, parent, std::move(onComplete),
                                                                 std::move(onError));
  }

 private:
  const IResourceManager& _resourceManager;
  const ITextureCache& _cache;
};

}  // namespace core

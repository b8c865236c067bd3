#pragma once

#include <deque>
#include <unordered_map>
#include <unordered_set>

#include "core/assets/IAddressablesCache.h"

namespace core {

class IResourceManager;

class AddressablesCache final : public IAddressablesCache, public Tracked {
 public:
  explicit AddressablesCache(IResourceManager& resourceManager) : _resourceManager(resourceManager) {}

  void InitializeAndPreloadStaticResources(const Config& config) override;
  void AddAddressablesSprite(const std::string& url, Ref<Sprite> sprite, ReleaseHandle releaseHandle,
                             CacheType cacheType) override;
  void AddAddressablesTexture(const std::string& url, Ref<Texture> texture, ReleaseHandle releaseHandle,
                              CacheType cacheType) override;
  Cached<Sprite> TryGetCachedSprite(const std::string& url) override;
  Cached<Texture> TryGetCachedTexture(const std::string& url) override;
  void ClearAll() override;

 private:
  struct Kept {
    ReleaseHandle releaseHandle;
    // Exactly one of the two is set.
    Ref<Sprite> sprite;
    Ref<Texture> texture;
  };

  template <class T>
  void Preload(const std::vector<std::string>& addresses);
  void Add(const std::string& url, Kept picture, CacheType cacheType);
  // Null if the picture isn't in the cache or can't be used any more.
  const Kept* Find(const std::string& url);
  void Drop(const std::string& url);

  IResourceManager& _resourceManager;
  bool _isInitialized = false;
  std::unordered_map<std::string, Kept> _kept;
  std::deque<std::string> _ringBuffer;  // the addresses in the ring buffer, oldest first
  size_t _ringBufferCapacity = 0;
  std::unordered_set<std::string> _ringBufferExcludeList;
};

}  // namespace core

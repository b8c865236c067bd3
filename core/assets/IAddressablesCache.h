#pragma once

#include <memory>
#include <string>
#include <vector>

#include "libs/base/Enums.h"
#include "libs/base/Ref.h"

namespace engine {
class Sprite;
class Texture;
}  // namespace engine

namespace core {

class AsyncOperationHandleProxy;

// How long the cache keeps an asset. Static assets, which are loaded in advance, and Dynamic ones stay until
// the cache is cleared. RingBuffer assets stay until newer ones need their place.
ENUM(CacheType, int32_t, Static, Dynamic, RingBuffer)

// Keeps pictures that were loaded by address, so that an icon that is shown again appears at once. The cache
// adds a reference to each picture. Code that shows a picture must add another one.
class IAddressablesCache {
 public:
  using ReleaseHandle = std::shared_ptr<AsyncOperationHandleProxy>;
  // Empty if the picture isn't in the cache.
  template <class T>
  struct Cached {
    Ref<T> asset;
    ReleaseHandle releaseHandle;
    explicit operator bool() const { return bool(asset); }
  };
  struct Config {
    int32_t ringBufferCapacity = 0;
    std::vector<std::string> preloadSpriteResources, preloadTextureResources;
    std::vector<std::string> ringBufferExcludeList;  // pictures that never go into the ring buffer
  };

  virtual ~IAddressablesCache() = default;

  // Call this function once, before all others. Until then the cache accepts no pictures.
  virtual void InitializeAndPreloadStaticResources(const Config& config) = 0;

  // Does nothing if the address is already in the cache.
  virtual void AddAddressablesSprite(const std::string& url, Ref<Sprite> sprite, ReleaseHandle releaseHandle,
                                     CacheType cacheType) = 0;
  virtual void AddAddressablesTexture(const std::string& url, Ref<Texture> texture,
                                      ReleaseHandle releaseHandle, CacheType cacheType) = 0;
  virtual Cached<Sprite> TryGetCachedSprite(const std::string& url) = 0;
  virtual Cached<Texture> TryGetCachedTexture(const std::string& url) = 0;
  bool HasCachedResource(const std::string& url) {
    return TryGetCachedSprite(url) || TryGetCachedTexture(url);
  }
  virtual void ClearAll() = 0;
};

}  // namespace core

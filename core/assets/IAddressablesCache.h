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

// Which part of the cache keeps an asset. Static: what the game shows from the start; Dynamic: also for good;
// RingBuffer: until newer ones need its place.
ENUM(CacheType, int32_t, Static, Dynamic, RingBuffer)

// Keeps pictures that were loaded by address, so that an icon that is shown again is there at once. It holds
// a count of each handle that it takes; whoever shows a picture from here adds another.
class IAddressablesCache {
 public:
  using ReleaseHandle = std::shared_ptr<AsyncOperationHandleProxy>;
  // Empty when the picture isn't kept.
  template <class T>
  struct Cached {
    Ref<T> asset;
    ReleaseHandle releaseHandle;
    explicit operator bool() const { return bool(asset); }
  };
  struct Config {
    int32_t ringBufferCapacity = 0;
    std::vector<std::string> preloadSpriteResources, preloadTextureResources;
    std::vector<std::string> ringBufferExcludeList;  // what the ring buffer doesn't take
  };

  virtual ~IAddressablesCache() = default;

  // Call it once, before anything else: until then the cache takes nothing.
  virtual void InitializeAndPreloadStaticResources(const Config& config) = 0;

  // Does nothing when the address is kept already.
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

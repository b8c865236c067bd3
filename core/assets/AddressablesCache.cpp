/*
 * Keeps loaded pictures by address and holds one reference to each, so that they stay loaded while
 * nobody shows them. Both kinds of picture go through Add, which decides whether to keep them, and
 * all lookups go through Find, which also removes entries that have become unusable. Addresses of
 * RingBuffer pictures are listed a second time in _ringBuffer, whose order decides which one makes
 * room. Drop must therefore keep the map and that list in step.
 */
#include "core/assets/AddressablesCache.h"

#include <algorithm>

#include "core/assets/IResourceManager.h"
#include "engine/render/Texture.h"
#include "engine/ui/Sprite.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace core {

void AddressablesCache::InitializeAndPreloadStaticResources(const Config& config) {
  // Set before the preloading starts, because Add refuses pictures until then and a load may
  // complete at once.
  _isInitialized = true;
  // A negative capacity becomes 0, which turns the ring buffer off; converted directly to size_t
  // it would be enormous.
  _ringBufferCapacity = size_t(std::max(config.ringBufferCapacity, 0));
  _ringBufferExcludeList = {config.ringBufferExcludeList.begin(), config.ringBufferExcludeList.end()};
  Preload<Sprite>(config.preloadSpriteResources);
  Preload<Texture>(config.preloadTextureResources);
  CustomLog::Log("PreloadStaticResources Completed");
}

template <class T>
void AddressablesCache::Preload(const std::vector<std::string>& addresses) {
  for (const std::string& address : addresses)
    _resourceManager.GetAddressableResourceWithReleaseHandler<T>(
        address, {},
        [self = Ref(this), address](const Ref<T>& picture, const ReleaseHandle& releaseHandle) {
          // The load can finish after the cache was destroyed.
          if (!self) return;
          if constexpr (std::same_as<T, Sprite>)
            self->AddAddressablesSprite(address, picture, releaseHandle, CacheType::Static);
          else
            self->AddAddressablesTexture(address, picture, releaseHandle, CacheType::Static);
        },
        [address] { CustomLog::LogError("can not load resource:: " + address); });
}

// ---- adding pictures

void AddressablesCache::AddAddressablesSprite(const std::string& url, Ref<Sprite> sprite,
                                              ReleaseHandle releaseHandle, CacheType cacheType) {
  Add(url, {.releaseHandle = std::move(releaseHandle), .sprite = std::move(sprite)}, cacheType);
}

void AddressablesCache::AddAddressablesTexture(const std::string& url, Ref<Texture> texture,
                                               ReleaseHandle releaseHandle, CacheType cacheType) {
  Add(url, {.releaseHandle = std::move(releaseHandle), .texture = std::move(texture)}, cacheType);
}

void AddressablesCache::Add(const std::string& url, Kept picture, CacheType cacheType) {
  if (!_isInitialized) return CustomLog::LogError(Format("can not find cache for type {0}", cacheType));
  // Find has already dropped an entry with an invalid handle, so a newly loaded picture can take
  // its place here. A usable entry keeps its old cache type.
  if (Find(url)) return;
  if (cacheType == CacheType::RingBuffer) {
    if (_ringBufferCapacity == 0 || _ringBufferExcludeList.contains(url)) return;
    // The address is copied because Drop erases it from the deque while still using its argument.
    // With capacity 2 and a, b in the buffer, adding c drops a and leaves b, c.
    if (_ringBuffer.size() == _ringBufferCapacity) Drop(std::string(_ringBuffer.front()));
    _ringBuffer.push_back(url);
  }
  // Counted after all the early returns, so a refused picture gains no reference. Drop and
  // ClearAll give this one back.
  picture.releaseHandle->IncrementRefCount();
  _kept.emplace(url, std::move(picture));
}

// ---- looking up pictures

IAddressablesCache::Cached<Sprite> AddressablesCache::TryGetCachedSprite(const std::string& url) {
  const Kept* kept = Find(url);
  // An address kept as a texture gives an empty result here, since the two kinds share one map.
  return kept && kept->sprite ? Cached<Sprite>{kept->sprite, kept->releaseHandle} : Cached<Sprite>();
}

IAddressablesCache::Cached<Texture> AddressablesCache::TryGetCachedTexture(const std::string& url) {
  const Kept* kept = Find(url);
  return kept && kept->texture ? Cached<Texture>{kept->texture, kept->releaseHandle} : Cached<Texture>();
}

const AddressablesCache::Kept* AddressablesCache::Find(const std::string& url) {
  auto found = _kept.find(url);
  if (found == _kept.end()) return nullptr;
  const Kept& kept = found->second;
  if (kept.releaseHandle->IsValid() && (kept.sprite || kept.texture)) return &kept;
  CustomLog::LogWarning("handle is not valid that unexpected - unloading");
  Drop(url);
  return nullptr;
}

// ---- removing pictures

void AddressablesCache::Drop(const std::string& url) {
  // The address must be in the map, because mapped() needs a non-empty node. Extracting the entry
  // keeps its handle alive until the release below.
  auto dropped = _kept.extract(url);
  // Removes nothing for Static and Dynamic pictures, which aren't listed there.
  std::erase(_ringBuffer, url);
  dropped.mapped().releaseHandle->Release();
}

void AddressablesCache::ClearAll() {
  // Gives back just the cache's own references, so pictures that are still shown keep theirs. The
  // configuration stays, and new pictures are accepted afterwards, but the static ones aren't
  // loaded again.
  for (const auto& [url, kept] : _kept) kept.releaseHandle->Release();
  _kept.clear();
  _ringBuffer.clear();
}

}  // namespace core

/*
 * Keeps a table of all pictures in the settings and loads or unloads them one by one or by group.
 * Load marks a picture as wanted and calls Admit, where the subclass decides whether to call
 * Fetch. Fetch starts the load, and its callback later stores the asset and its handle in the
 * table, where Find sees it. A picture can therefore be wanted but not loaded yet, which is why
 * wantedBytes and LoadedResourcesSize can differ.
 */
#include "core/assets/TextureCache.h"

#include <algorithm>
#include <tuple>

#include "core/assets/IResourceManager.h"
#include "engine/ui/Sprite.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace core {

PictureCache::PictureCache(const TextureCacheConfig& config, int64_t maxSizeBytes)
    : _maxSizeBytes(maxSizeBytes) {
  // Flattens the groups into one table by address. An address can't appear twice, because a
  // picture has just one group and one pair of priorities. The values in braces follow the order
  // of the fields in Picture.
  for (const TextureCacheConfig::Group& group : config.Groups)
    for (const TextureCacheConfig::AssetInfo& info : config.GroupContent.At(group.Name))
      if (!_pictures.TryAdd(info.Url, {group.Name, group.Priority, info.Priority, info.Size.Android}))
        throw ArgumentError(info.Url + " is listed twice in the settings of the cache", "config");
}

// `change` must not add or remove entries, because it runs while the table is being walked. Load
// and Unload only change fields of entries. A group without pictures is reported like an unknown
// one.
void PictureCache::ForGroup(const std::string& groupName,
                            void (PictureCache::*change)(const std::string& url)) {
  bool isKnown = false;
  for (const auto& [url, picture] : _pictures) {
    if (picture.group != groupName) continue;
    isKnown = true;
    (this->*change)(url);
  }
  if (!isKnown) CustomLog::LogError("can not find cache group with name: " + groupName);
}

void PictureCache::Load(const std::string& textureUrl) {
  Picture* picture = _pictures.Find(textureUrl);
  if (!picture) return CustomLog::LogError("can not load texture without size info: " + textureUrl);
  // Sets the mark before Admit runs, so that the new picture already counts in wantedBytes. A
  // second Load during the first one ends here and starts no second request.
  if (std::exchange(picture->isWanted, true))
    return CustomLog::Log(textureUrl + " already in cache, skip loading");
  Admit(textureUrl);
}

void PictureCache::Unload(const std::string& textureUrl) {
  Picture* picture = _pictures.Find(textureUrl);
  if (!picture) return CustomLog::LogError("can not remove texture without size info: " + textureUrl);
  if (!std::exchange(picture->isWanted, false))
    return CustomLog::Log(textureUrl + " already is removed, skipping unload");
  picture->asset = nullptr;
  // The handle is still null if the picture is being loaded. The callback in Fetch then finds it
  // unwanted and releases it.
  if (auto handle = std::exchange(picture->handle, nullptr)) handle->Release();
}

template <class T>
void PictureCache::Fetch(const std::string& url) {
  auto keep = [this, url](const Ref<T>& asset, const IResourceManager::ReleaseHandle& handle) {
    Picture& picture = _pictures.At(url);
    // The picture may have been unloaded in the meantime. After Load, Unload and Load in quick
    // succession, two requests are running: the first to arrive is kept, and the second is
    // released here.
    if (!picture.isWanted || picture.asset) return handle->Release();
    picture.asset = asset;
    picture.handle = handle;
    if (LoadedResourcesSize() > _maxSizeBytes)
      CustomLog::LogError("something went wrong: resource cache was overloaded");
  };
  // Without a parent, nothing releases the asset automatically, so the cache must do it through
  // the handle.
  IResourceManager().GetAddressableResourceWithReleaseHandler<T>(url, {}, {this, keep});
}

Ref<RenderAsset> PictureCache::Find(const std::string& url) const {
  const Picture* picture = _pictures.Find(url);
  return picture ? picture->asset : nullptr;
}

int64_t PictureCache::LoadedResourcesSize() const {
  int64_t bytes = 0;
  for (const auto& [url, picture] : _pictures) bytes += picture.asset ? picture.sizeBytes : 0;
  return bytes;
}

void SpriteCache::Admit(const std::string& url) { Fetch<Sprite>(url); }

void TextureCache::Admit(const std::string& url) {
  if (CacheOverloaded())
    CustomLog::Log(Format("metadata cache has been overloaded by {0} bytes, running release memory process",
                          wantedBytes() - _maxSizeBytes));
  // The maximum is the picture to give up first. As true is greater than false, wanted pictures
  // come before unwanted ones, then the highest priority numbers count, and the address breaks
  // ties. With a limit of 10, a picture of 6 bytes in a group of priority 0 and one of 5 bytes in
  // a group of priority 1 make 11, so the second is unloaded. Each pass makes one picture
  // unwanted, so the sum shrinks.
  auto dispensability = [](const auto& entry) {
    return std::tie(entry.value.isWanted, entry.value.groupPriority, entry.value.priority, entry.key);
  };
  while (CacheOverloaded()) Unload(std::ranges::max_element(_pictures, {}, dispensability)->key);
  // The loop may have given up the new picture itself, if it was the least important.
  if (_pictures.At(url).isWanted) Fetch<Texture>(url);
}

// Includes pictures that are still being loaded. Otherwise several loads started together could
// each seem to fit.
int64_t TextureCache::wantedBytes() const {
  int64_t bytes = 0;
  for (const auto& [url, picture] : _pictures) bytes += picture.isWanted ? picture.sizeBytes : 0;
  return bytes;
}

bool TextureCache::CheckCacheSynced() const {
  return std::ranges::all_of(
      _pictures, [](const auto& entry) { return entry.value.isWanted == bool(entry.value.asset); });
}

void TextureCache::Trace() const {
  auto mebibytes = [](int64_t bytes) { return float(bytes) / (1 << 20); };
  std::string text = Format("-------\ncurrent size {0}\nmax size {1}\n-------\nCacheContent\n",
                            mebibytes(wantedBytes()), mebibytes(_maxSizeBytes));
  for (const auto& [url, picture] : _pictures)
    if (picture.isWanted)
      text += Format("texture: {0} group:{1} size: {2:0.00} priority: group: {3} texture: {4}\n", url,
                     picture.group, mebibytes(picture.sizeBytes), picture.groupPriority, picture.priority);
  CustomLog::Log(text + "----------");
}

}  // namespace core

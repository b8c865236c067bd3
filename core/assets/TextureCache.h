#pragma once

#include "core/assets/AsyncOperationHandleProxy.h"
#include "core/assets/ITextureCache.h"
#include "engine/assets/Assets.h"

namespace core {

struct TextureCacheConfig : SettingsAsset {
  struct Group {
    std::string Name;
    int32_t Priority = 0;  // lower numbers are more important
    FIELDS(Name, Priority)
  };
  struct Bytes {
    int32_t Android = 0;  // the picture's size in bytes, used on all devices
    FIELDS(Android)
  };
  struct AssetInfo {
    std::string Url;
    int32_t Priority = 0;  // within its group; lower numbers are more important
    Bytes Size;
    FIELDS(Url, Priority, Size)
  };
  std::vector<Group> Groups;
  OrderedMap<std::string, std::vector<AssetInfo>> GroupContent;
  FIELDS(Groups, GroupContent)
};

// The base of SpriteCache and TextureCache. It loads only pictures from its TextureCacheConfig. They are
// "wanted" from Load or LoadGroup until Unload or UnloadGroup.
class PictureCache : public ITextureCache, public Tracked {
 public:
  void LoadGroup(const std::string& groupName) override { ForGroup(groupName, &PictureCache::Load); }
  void UnloadGroup(const std::string& groupName) override { ForGroup(groupName, &PictureCache::Unload); }
  void Load(const std::string& textureUrl);
  void Unload(const std::string& textureUrl);
  int64_t LoadedResourcesSize() const;  // in bytes, for all loaded pictures

 protected:
  struct Picture {
    std::string group;
    int32_t groupPriority = 0, priority = 0, sizeBytes = 0;
    bool isWanted = false;
    Ref<RenderAsset> asset;
    std::shared_ptr<AsyncOperationHandleProxy> handle;
  };

  PictureCache(const TextureCacheConfig& config, int64_t maxSizeBytes);
  Ref<RenderAsset> Find(const std::string& url) const override;
  // Called by Load and LoadGroup. The subclass decides whether to load the picture.
  virtual void Admit(const std::string& url) = 0;
  template <class T>
  void Fetch(const std::string& url);

  int64_t _maxSizeBytes;
  OrderedMap<std::string, Picture> _pictures;  // by address

 private:
  void ForGroup(const std::string& groupName, void (PictureCache::*change)(const std::string& url));
};

// A cache of sprites. If its pictures need more than `maxSizeBytes`, it logs an error, but unloads nothing.
class SpriteCache final : public PictureCache {
 public:
  explicit SpriteCache(const TextureCacheConfig& config, int64_t maxSizeBytes = 1'411'200)
      : PictureCache(config, maxSizeBytes) {}

 private:
  void Admit(const std::string& url) override;
};

// A cache that stays within `maxSizeBytes`. It unloads less important pictures first, or doesn't load new
// ones.
class TextureCache final : public PictureCache {
 public:
  explicit TextureCache(const TextureCacheConfig& config, int64_t maxSizeBytes = 10'496'000)
      : PictureCache(config, maxSizeBytes) {}

  bool CacheOverloaded() const { return wantedBytes() > _maxSizeBytes; }
  // Returns false if a picture that belongs in the cache is still being loaded or has failed to load.
  bool CheckCacheSynced() const;
  void Trace() const;

 private:
  void Admit(const std::string& url) override;
  int64_t wantedBytes() const;
};

}  // namespace core

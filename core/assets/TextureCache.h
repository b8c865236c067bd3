#pragma once

#include "core/assets/ITextureCache.h"
#include "engine/assets/Assets.h"

namespace core {

struct TextureCacheConfig : SettingsAsset {
  struct Group {
    std::string Name;
    int32_t Priority = 0;  // the lower, the more it matters
    FIELDS(Name, Priority)
  };
  struct Bytes {
    int32_t Android = 0;  // this program shows what phones of that kind do
    FIELDS(Android)
  };
  struct AssetInfo {
    std::string Url;
    int32_t Priority = 0;  // within its group
    Bytes Size;
    FIELDS(Url, Priority, Size)
  };
  std::vector<Group> Groups;
  OrderedMap<std::string, std::vector<AssetInfo>> GroupContent;
  FIELDS(Groups, GroupContent)
};

// Keeps within a budget of bytes: what matters least goes first, and may not even come.
class TextureCache final : public ITextureCache {
 public:
  explicit TextureCache(int64_t maxSizeBytes = 1411200);

  void LoadGroup(const std::string& groupName) override;
  void UnloadGroup(const std::string& groupName) override;
  Ref<Sprite> Get(const std::string& url) const override;

 private:
  struct Picture {
    std::string group, url;
    int32_t groupPriority = 0, priority = 0, sizeBytes = 0;
    bool isWanted = false;
    std::shared_ptr<AssetLoad<Sprite>> load;
  };
  void Want(const std::string& groupName, bool isWanted);

  int64_t _maxSizeBytes;
  std::vector<Picture> _pictures;  // the most important first
};

}  // namespace core

#include "core/assets/TextureCache.h"

#include <algorithm>
#include <tuple>

#include "engine/ui/Sprite.h"
#include "libs/logging/CustomLog.h"

namespace core {

TextureCache::TextureCache(int64_t maxSizeBytes) : _maxSizeBytes(maxSizeBytes) {
  Ref<TextureCacheConfig> config = FindAsset<TextureCacheConfig>("Settings/TextureCache/Config");
  if (!config) return;
  for (const TextureCacheConfig::Group& group : config->Groups)
    for (const TextureCacheConfig::AssetInfo& info : config->GroupContent.At(group.Name))
      _pictures.push_back({group.Name, info.Url, group.Priority, info.Priority, info.Size.Android});
  std::ranges::sort(_pictures, {}, [](const Picture& picture) {
    return std::tuple(picture.groupPriority, picture.priority, std::string_view(picture.url));
  });
}

void TextureCache::LoadGroup(const std::string& groupName) { Want(groupName, true); }

void TextureCache::UnloadGroup(const std::string& groupName) { Want(groupName, false); }

void TextureCache::Want(const std::string& groupName, bool isWanted) {
  int64_t freeBytes = _maxSizeBytes;
  bool isKnown = false;
  for (Picture& picture : _pictures) {
    if (picture.group == groupName) {
      isKnown = true;
      picture.isWanted = isWanted;
    }
    if (picture.isWanted) freeBytes -= picture.sizeBytes;
  }
  if (!isKnown) CustomLog::LogError("can not find cache group with name: " + groupName);

  for (size_t i = _pictures.size(); freeBytes < 0 && i-- > 0;)
    if (std::exchange(_pictures[i].isWanted, false)) freeBytes += _pictures[i].sizeBytes;
  for (Picture& picture : _pictures) {
    if (!picture.isWanted)
      picture.load = nullptr;
    else if (!picture.load)
      picture.load = LoadAsset<Sprite>(picture.url);
  }
}

Ref<Sprite> TextureCache::Get(const std::string& url) const {
  auto found = std::ranges::find(_pictures, url, &Picture::url);
  return found != _pictures.end() && found->load ? found->load->result() : Ref<Sprite>();
}

}  // namespace core

#pragma once

#include <string>

#include "engine/render/RenderAsset.h"

namespace core {

// Loads groups of pictures before they are needed. TextureCacheConfig says which pictures belong to a group,
// how large they are and how important.
class ITextureCache {
 public:
  virtual ~ITextureCache() = default;
  virtual void LoadGroup(const std::string& groupName) = 0;
  virtual void UnloadGroup(const std::string& groupName) = 0;

  // Contains and Get find only pictures that have already been loaded. `T` is Sprite or Texture. Get returns
  // null if the picture was loaded as the other type.
  bool Contains(const std::string& url) const { return bool(Find(url)); }
  template <class T>
  Ref<T> Get(const std::string& url) const {
    return Find(url).As<T>();
  }

 protected:
  virtual Ref<RenderAsset> Find(const std::string& url) const = 0;
};

}  // namespace core

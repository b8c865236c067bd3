#pragma once

#include <string>

#include "libs/base/Ref.h"

namespace engine {
class Sprite;
}

namespace core {

// Loads groups of pictures before they are needed. The settings say which pictures belong to a group, how
// large they are and how much they matter.
class ITextureCache {
 public:
  virtual ~ITextureCache() = default;
  virtual void LoadGroup(const std::string& groupName) = 0;
  virtual void UnloadGroup(const std::string& groupName) = 0;
  // None unless it has come.
  virtual Ref<Sprite> Get(const std::string& url) const = 0;
};

}  // namespace core

#pragma once

#include <string>

#include "libs/base/Namespaces.h"

namespace outposts {

// Takes the player to an outpost. If he is in one, he leaves that first.
class IOutpostSceneManager {
 public:
  virtual ~IOutpostSceneManager() = default;
  virtual void ShowOutpost(const std::string& outpostId) = 0;
};

}  // namespace outposts

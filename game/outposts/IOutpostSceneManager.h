#pragma once

#include <string>

#include "libs/base/Namespaces.h"

namespace outposts {

// Takes the player to an outpost. If he is in another one, he leaves it first.
class IOutpostSceneManager {
 public:
  virtual ~IOutpostSceneManager() = default;
  virtual void ShowOutpost(const std::string& outpostId) = 0;
};

}  // namespace outposts

#pragma once

#include <string>

#include "libs/base/Delegate.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Texture;
}

namespace gui {

// Loads players' portraits. The current player's is drawn from his avatar. All others are downloaded, and
// kept until unused assets are unloaded, or until there are many.
class AvatarHelper {
 public:
  static constexpr double BETWEEN_DOWNLOAD_TIMEOUT_S = 5;
  static constexpr size_t MaxBytes = 512 << 10;
  static constexpr int MaxSide = 256;  // the game uploads portraits of half this size
  static constexpr int MaxKept = 300;

  // The current player's portrait needs no `code`. For other players, neither callback is called if `code` is
  // empty, or if its download has just failed.
  static void LoadAvatar(int64_t userId, const std::string& code,
                         Delegate<int64_t, const Ref<Texture>&> onLoad, Delegate<int64_t> onError = {});
  // Tries to load the portrait with this code, even if its last download has just failed.
  static void LoadAvatar(const std::string& code, Delegate<const Ref<Texture>&> onLoad,
                         Delegate<> onError = {});
};

}  // namespace gui

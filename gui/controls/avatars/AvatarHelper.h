#pragma once

#include <string>

#include "libs/base/Delegate.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Texture;
}

namespace gui {

// Fetches the portraits of players. Those of others come from the web by their codes, and are kept while
// there is memory for them.
class AvatarHelper {
 public:
  static constexpr double BETWEEN_DOWNLOAD_TIMEOUT_S = 5;
  static constexpr size_t MaxBytes = 2 << 20;
  static constexpr int MaxSide = 1024;

  // The player's own portrait is made from what the avatar wears. No answer comes without a code, or soon
  // after a download of this code has failed.
  static void LoadAvatar(int64_t userId, const std::string& code,
                         Delegate<int64_t, const Ref<Texture>&> onLoad, Delegate<int64_t> onError = {});
  // The same by the code alone. After a failure the caller may try again at once.
  static void LoadAvatar(const std::string& code, Delegate<const Ref<Texture>&> onLoad,
                         Delegate<> onError = {});
};

}  // namespace gui

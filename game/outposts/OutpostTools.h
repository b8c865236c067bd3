#pragma once

#include <string>

#include "libs/base/Namespaces.h"

namespace ads {
class IAdManager;
}
namespace commands {
class IRKCommandDispatcher;
}

namespace outposts {

class IOutpostsManager;

struct OutpostTools {
  // Shows the outpost's badge for an ad that skips time, if the player can watch one now. Never removes the
  // badge.
  static void TrySetAdNotification(const std::string& outpostId, const IOutpostsManager& outpostsManager,
                                   const ads::IAdManager& adManager, IRKCommandDispatcher& commandDispatcher);
};

}  // namespace outposts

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
  // Shows a badge if the player can now watch a video ad to get resources from this outpost.
  static void TrySetAdNotification(const std::string& outpostId, const IOutpostsManager& outpostsManager,
                                   const ads::IAdManager& adManager, IRKCommandDispatcher& commandDispatcher);
};

}  // namespace outposts

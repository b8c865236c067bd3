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
  // If an ad would skip some time in this outpost, shows the badge that says so. Never removes the badge.
  static void TrySetAdNotification(const std::string& outpostId, const IOutpostsManager& outpostsManager,
                                   const ads::IAdManager& adManager, IRKCommandDispatcher& commandDispatcher);
};

}  // namespace outposts

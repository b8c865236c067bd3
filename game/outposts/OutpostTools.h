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
  // Raises the badge that says an ad would skip some time there, if it would. It takes none away.
  static void TrySetAdNotification(const std::string& outpostId, const IOutpostsManager& outpostsManager,
                                   const ads::IAdManager& adManager, IRKCommandDispatcher& commandDispatcher);
};

}  // namespace outposts

#pragma once

#include <string>

#include "game/shop/MapPointers.h"
#include "libs/base/Ref.h"

namespace shop {
class VisualMapItem;
}

namespace craft {

// A tap on a workbench shortens all running crafts; then it has to cool down.
class IWorkbenchManager {
 public:
  virtual ~IWorkbenchManager() = default;

  // False when it isn't ready, or there is nothing to shorten; in the second case the player is told.
  virtual bool UseWorkbench(const std::string& mapItemId, const Ref<shop::VisualMapItem>& visualMapItem) = 0;
  // A workbench that isn't in the shop is an error in the log.
  virtual bool IsWorkBenchReady(const std::string& mapItemId, shop::MapItemOnGridPtr& mapItem) const = 0;
};

}  // namespace craft

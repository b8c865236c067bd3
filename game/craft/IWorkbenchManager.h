#pragma once

#include <string>

#include "game/shop/MapPointers.h"
#include "libs/base/Ref.h"

namespace shop {
class VisualMapItem;
}

namespace craft {

// A tap on a workbench shortens all running crafts. After that, the workbench has to cool down.
class IWorkbenchManager {
 public:
  virtual ~IWorkbenchManager() = default;

  // Returns false if the workbench isn't ready, or if no craft is running. If no craft is running, the player
  // also sees a warning.
  virtual bool UseWorkbench(const std::string& mapItemId, const Ref<shop::VisualMapItem>& visualMapItem) = 0;
  // Logs an error if the workbench isn't in the shop.
  virtual bool IsWorkBenchReady(const std::string& mapItemId, shop::MapItemOnGridPtr& mapItem) const = 0;
};

}  // namespace craft

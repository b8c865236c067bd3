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

  // Shortens the running crafts. Returns false if the workbench is still cooling down. If no craft is
  // running, returns false and warns the player.
  virtual bool UseWorkbench(const std::string& mapItemId, const Ref<shop::VisualMapItem>& visualMapItem) = 0;
  // If the workbench isn't in the shop, logs an error, sets `mapItem` to null and returns false.
  virtual bool IsWorkBenchReady(const std::string& mapItemId, shop::MapItemOnGridPtr& mapItem) const = 0;
};

}  // namespace craft

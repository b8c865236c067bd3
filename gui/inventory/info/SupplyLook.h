#pragma once

#include <string>

#include "game/data/items/ItemEnums.h"

namespace data {
struct MiscItemTemplate;
}
namespace gui {
class ButtonProxy;
}
namespace inventory {
class ReagentItem;
}
namespace player {
class Resource;
}

namespace inventory_gui {

// How a consumable, a resource or a reagent is described: the address of its icon, and finished texts.
struct SupplyLook {
  std::string icon, title, description;

  static SupplyLook Of(const MiscItemTemplate& consumable);
  static SupplyLook Of(const player::Resource& resource);
  static SupplyLook Of(const ReagentItem& reagent);
};

// Locks the button while there is nobody whom such a consumable could heal or teach.
void LockWhileNobodyNeeds(ButtonProxy& useButton, ConsumableType type);

}  // namespace inventory_gui

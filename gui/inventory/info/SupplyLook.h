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

// The description of a consumable, a resource or a reagent: the asset address of its icon, and localised
// texts.
struct SupplyLook {
  std::string icon, title, description;

  static SupplyLook Of(const MiscItemTemplate& consumable);
  static SupplyLook Of(const player::Resource& resource);
  static SupplyLook Of(const ReagentItem& reagent);
};

// Locks the button if consumables of this type heal or give experience, but no character needs that now.
void LockWhileNobodyNeeds(ButtonProxy& useButton, ConsumableType type);

}  // namespace inventory_gui

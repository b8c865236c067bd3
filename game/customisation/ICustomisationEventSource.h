#pragma once

#include <memory>

#include "game/data/CustomisationSlot.h"
#include "game/data/Rarity.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace data {
struct InventoryItemTemplate;
}

namespace customisation {

class CustomisationItem;
using CustomisationItemPtr = std::shared_ptr<CustomisationItem>;

// Tells a figure in a preview what to put on, and what to take off.
class ICustomisationEventSource {
 public:
  Event<const CustomisationItemPtr&> onItemSelect, onItemUnselect;
  Event<CustomisationSlot, const CustomisationItemPtr&> onCustomisationColorSelect;  // null is no colour

 protected:
  ~ICustomisationEventSource() = default;
};

// The same for gear.
class IInventoryEquipEventSource {
 public:
  Event<const InventoryItemTemplate*, Rarity> onItemSelect;
  Event<const InventoryItemTemplate*> onItemDeselect;

 protected:
  ~IInventoryEquipEventSource() = default;
};

}  // namespace customisation

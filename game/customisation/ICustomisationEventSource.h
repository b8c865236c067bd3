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

// Raises events when a figure in a preview should put an item on or take it off.
class ICustomisationEventSource {
 public:
  Event<const CustomisationItemPtr&> onItemSelect, onItemUnselect;
  Event<CustomisationSlot, const CustomisationItemPtr&> onCustomisationColorSelect;  // null: no colour

 protected:
  ~ICustomisationEventSource() = default;
};

// Raises events when a figure in a preview should put gear on or take it off.
class IInventoryEquipEventSource {
 public:
  Event<const InventoryItemTemplate*, Rarity> onItemSelect;
  Event<const InventoryItemTemplate*> onItemDeselect;

 protected:
  ~IInventoryEquipEventSource() = default;
};

}  // namespace customisation

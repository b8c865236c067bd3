#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/inventory/ItemSource.h"
#include "game/inventory/stock/SlotBinding.h"
#include "libs/base/Event.h"

namespace inventory {

// The goods on one showcase. IStockService changes them.
class IStockContainer {
 public:
  virtual ~IStockContainer() = default;

  // Raised with the slot's index.
  Event<const std::shared_ptr<InventoryItem>&, int32_t, ItemSource> onItemAdded;
  Event<const std::shared_ptr<InventoryItem>&, int32_t> onItemRemoved;
  Event<IStockContainer&> onUpgraded;

  virtual const std::string& stockId() const = 0;  // the id of the showcase's furniture
  virtual const std::vector<SlotBinding>& slots() const = 0;
  virtual int32_t unlockSlotsCount() const = 0;
  // The factor on the price of goods that are sold from this showcase. It is above 1 for VIP showcases.
  virtual double priceCoefficient() const = 0;

  virtual bool hasFreeSlots() const = 0;
  virtual bool HasPlaceFor(const InventoryItem& item) const = 0;
  virtual bool HasItem(std::string_view ident, Rarity rarity) const = 0;
};

}  // namespace inventory

/*
 * Ties the dictionary name "inv_items" to InventoryItemTemplate, the record of goods that heroes
 * wear.
 */
#pragma once

#include <string_view>

#include "game/data/items/InventoryItemTemplate.h"
#include "game/data/library/ISimpleLibrary.h"

namespace data {

class IInventoryLibrary : public ISimpleLibrary<InventoryItemTemplate> {
 public:
  static constexpr std::string_view dictName = "inv_items";
};

}  // namespace data

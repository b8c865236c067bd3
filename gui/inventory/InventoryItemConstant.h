/*
 * Holds the resource paths of two item cards and the pattern, with one placeholder, for an item's
 * translation key.
 */
#pragma once

#include <string_view>

namespace inventory_gui {

struct InventoryItemConstant {
  static constexpr std::string_view LoadPathBaseCustom = "Views/Grid/Cells/CustomInventoryItemView",
                                    LoadPathEquipment = "Views/Grid/Cells/InventoryItemEquipView";
  static constexpr std::string_view ItemLocalizeKey = "inventory_window/item/{0}";
};

}  // namespace inventory_gui

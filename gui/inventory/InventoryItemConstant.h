#pragma once

#include <string_view>

namespace inventory_gui {

// Where the cells of goods lie.
struct InventoryItemConstant {
  static constexpr std::string_view LoadPathBaseCustom = "Views/Grid/Cells/CustomInventoryItemView",
                                    LoadPathBase = "Views/Grid/Cells/InventoryItemView",
                                    LoadPathEquipment = "Views/Grid/Cells/InventoryItemEquipView",
                                    LoadPathCustomerOffer = "Views/Grid/Cells/CustomerOfferItemView";
  static constexpr std::string_view IconTypeSpritePath = "GUISprites/Filters/ItemType/{0}",
                                    ItemLocalizeKey = "inventory_window/item/{0}";
};

}  // namespace inventory_gui

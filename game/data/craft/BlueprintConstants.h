#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "libs/base/OrderedMap.h"

namespace data {

// The tabs for blueprints: main tabs, and sub-tabs for the subtypes of goods.
class BlueprintConstants {
 public:
  static constexpr const char *AllItems = "All", *WeaponType = "Weapon", *ArmorType = "Armor",
                              *ToolType = "Tool";
  static constexpr const char *TimeTag = "Time", *BookmarkTag = "Bookmark";

  // The templates for the cards in the blueprint window.
  static constexpr std::string_view BlueprintItemViewPath = "Views/Grid/Cells/BlueprintItemView",
                                    BlueprintItemLockedByMasterViewPath =
                                        "Views/Grid/Cells/BlueprintItemLockedByMasterView",
                                    BlueprintItemLockedByBlanksViewPath =
                                        "Views/Grid/Cells/BlueprintItemLockedByBlanksView",
                                    BlueprintItemPreviewPath = "Views/Grid/Cells/BlueprintItemPreview",
                                    BlueprintItemTalentPath = "Views/Grid/Cells/BlueprintItemTalent";

  // The main tabs of the blueprint window, in their order.
  static constexpr std::array<std::string_view, 4> SortType{AllItems, WeaponType, ArmorType, ToolType};
  // The ids of the sub-tabs' buttons until a main tab is selected.
  static constexpr std::array<std::string_view, 10> DefaultTab{"1", "2", "3", "4", "5",
                                                               "6", "7", "8", "9", "0"};

  static const OrderedMap<std::string, std::vector<std::string>>& Subtype();  // each main tab's sub-tabs
  static const OrderedMap<std::string, std::string>& IconPath();              // each main tab's icon
  // The keys of the tabs' titles. Some tabs have none.
  static const OrderedMap<std::string, std::string>& LocalizationKey();

  static std::string TimeStringFormat(double seconds);  // "1m.5s." for 65
};

}  // namespace data

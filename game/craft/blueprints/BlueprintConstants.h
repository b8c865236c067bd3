#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "libs/base/OrderedMap.h"

namespace craft {

// How blueprints are divided into tabs, and the cards that show them.
struct BlueprintConstants {
  static constexpr std::string_view AllItems = "All", WeaponType = "Weapon", ArmorType = "Armor",
                                    ToolType = "Tool", TimeTag = "Time", BookmarkTag = "Bookmark";

  static constexpr std::string_view BlueprintItemViewPath = "Views/Grid/Cells/BlueprintItemView",
                                    BlueprintItemLockedByMasterViewPath =
                                        "Views/Grid/Cells/BlueprintItemLockedByMasterView",
                                    BlueprintItemLockedByBlanksViewPath =
                                        "Views/Grid/Cells/BlueprintItemLockedByBlanksView",
                                    BlueprintItemPreviewPath = "Views/Grid/Cells/BlueprintItemPreview",
                                    BlueprintItemTalentPath = "Views/Grid/Cells/BlueprintItemTalent";

  // The main tabs as they are shown; and names for lower tabs that have none yet.
  static constexpr std::array SortType{AllItems, WeaponType, ArmorType, ToolType};
  static constexpr std::array<std::string_view, 10> DefaultTab{"1", "2", "3", "4", "5",
                                                               "6", "7", "8", "9", "0"};

  // By tab. The lower tabs of all but the first are subtypes of goods.
  static const OrderedMap<std::string, std::string>& IconPath();
  static const OrderedMap<std::string, std::string>& LocalizationKey();
  static const OrderedMap<std::string, std::vector<std::string>>& Subtype();

  // "1h.0m.1s."
  static std::string TimeStringFormat(double seconds);
};

}  // namespace craft

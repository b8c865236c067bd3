#pragma once

#include <string>

namespace data {
struct MilestoneData;
}

namespace craft_gui {

// The icons and texts for the bonuses that a blueprint's levels give.
struct MileStoneHelper {
  struct Icon {
    std::string path;  // empty if the bonus has no icon
    bool isUnlockBp = false;
  };

  // `itemId` is the product of the blueprint.
  static Icon GetMilestoneIcon(const data::MilestoneData& data, const std::string& itemId, bool isSmall);
  // By how much the bonus changes the price of crafting. Empty for other bonuses.
  static std::string GetMilestoneStringValue(const data::MilestoneData& data);
  static std::string GetUnlockBlueprintSprite(const data::MilestoneData& data);
};

}  // namespace craft_gui

#pragma once

#include <string>

namespace data {
struct MilestoneData;
}

namespace craft_gui {

// The icons and texts for what a blueprint's level brings.
struct MileStoneHelper {
  struct Icon {
    std::string path;  // empty if the gain has no icon
    bool isUnlockBp = false;
  };

  // `itemId` is the blueprint's own product.
  static Icon GetMilestoneIcon(const data::MilestoneData& data, const std::string& itemId, bool isSmall);
  // By how much a price changes; empty for all other gains.
  static std::string GetMilestoneStringValue(const data::MilestoneData& data);
  static std::string GetUnlockBlueprintSprite(const data::MilestoneData& data);
};

}  // namespace craft_gui

#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace dungeons {

struct DungeonBonusTooltipRowViewModel {
  std::string bonus, text;
};

// The total of one kind of bonus from a dungeon's levels. All texts except `groupName` are localised.
struct DungeonBonusViewModel {
  int32_t orderIndex = 0;
  std::string groupName;
  std::string rewardIconFullPath, rewardSubIconFullPath, rewardRightBottomCornerIconFullPath;
  std::string tooltipCaption;
  std::vector<DungeonBonusTooltipRowViewModel> tooltipRows;
};

}  // namespace dungeons

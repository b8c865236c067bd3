#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace dungeons {

struct DungeonBonusTooltipRowViewModel {
  std::string bonus, text;
};

// One kind of bonus that the levels of a dungeon have brought, summed up. Its texts are finished ones.
struct DungeonBonusViewModel {
  int32_t orderIndex = 0;
  std::string groupName;
  std::string rewardIconFullPath, rewardSubIconFullPath, rewardRightBottomCornerIconFullPath;
  std::string tooltipCaption;
  std::vector<DungeonBonusTooltipRowViewModel> tooltipRows;
};

}  // namespace dungeons

#pragma once

#include "game/data/MilestoneData.h"
#include "game/data/dungeons/DungeonEnums.h"
#include "game/data/dungeons/DungeonLevelInfoTemplate.h"
#include "game/data/dungeons/IDungeonLevelInfoLibrary.h"
#include "gui/dungeons/DungeonForward.h"

namespace dungeons_gui {

// What one level of a dungeon brings, in finished texts and addresses. Any of them may be empty; a level
// that shows nothing has no dungeon.
struct DungeonLevelUpViewModel {
  bool unlockNewLocation = false, unlockNewDungeon = false;
  int32_t newLevel = 0;
  std::string dungeonIdent;  // the one that opens, if one does
  std::string roomIconFullPath;
  std::shared_ptr<DungeonRoom> room;  // null when the data names one that isn't there
  const DungeonLevelInfoTemplate* levelInfo = nullptr;
  std::string rewardValue, rewardName, rewardDescription;
  std::string rewardIconFullPath, rewardSubIconFullPath, rewardRightBottomCornerIconFullPath;

  RoomType type() const;
};

// Puts a dungeon's levels into words and pictures. Errors in their data are logged.
class DungeonLevelUpViewModelService {
 public:
  DungeonLevelUpViewModelService(IDungeonLevelInfoLibrary& library, IDungeonManager& dungeons)
      : _library(library), _dungeons(dungeons) {}

  DungeonLevelUpViewModel CreateViewModel(const Dungeon& dungeon, int32_t nextLevel) const;

 private:
  DungeonLevelUpViewModel CreateFromReward(const MilestoneData& level, DungeonLevelUpViewModel model) const;

  IDungeonLevelInfoLibrary& _library;
  IDungeonManager& _dungeons;
};

}  // namespace dungeons_gui

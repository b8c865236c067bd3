#pragma once

#include "game/data/MilestoneData.h"
#include "game/data/dungeons/DungeonEnums.h"
#include "game/data/dungeons/DungeonLevelInfoTemplate.h"
#include "game/data/dungeons/IDungeonLevelInfoLibrary.h"
#include "gui/dungeons/DungeonForward.h"

namespace dungeons_gui {

// The reward for one level of a dungeon, as localised texts and addresses of icons, which may be empty. If
// there is nothing to show, `dungeonIdent` is empty.
struct DungeonLevelUpViewModel {
  bool unlockNewLocation = false, unlockNewDungeon = false;
  int32_t newLevel = 0;
  // The new dungeon that the level opens, or else the level's own.
  std::string dungeonIdent;
  std::string roomIconFullPath;
  std::shared_ptr<DungeonRoom> room;  // null if none was found
  const DungeonLevelInfoTemplate* levelInfo = nullptr;
  std::string rewardValue, rewardName, rewardDescription;
  std::string rewardIconFullPath, rewardSubIconFullPath, rewardRightBottomCornerIconFullPath;

  RoomType type() const;
};

// Makes the texts and icons for a dungeon's levels. Errors in the data are logged.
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

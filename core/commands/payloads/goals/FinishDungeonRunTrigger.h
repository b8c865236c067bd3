#pragma once

#include <string>

#include "core/commands/BaseGoalTriggerCommand.h"
#include "core/commands/payloads/heroes/RKDungeonRun.h"

namespace payloads {

// A dungeon's level and experience before and after a run.
struct DungeonLevelUpProgressData {
  std::string ident;
  int32_t fromLevel = 0, toLevel = 0, fromExp = 0, toExp = 0;
};
// A character's level and experience before and after a dungeon run.
struct CharacterLevelUpProgressData {
  uint32_t uid = 0;
  CharacterType type = CharacterType::hero;
  int32_t fromLevel = 0, toLevel = 0, fromExp = 0, toExp = 0;
};

// The player has finished a dungeon run and collected its rewards.
struct FinishDungeonRunTrigger : BaseGoalTriggerCommand<"game.trigger.finish.dungeon.run"> {
  RKDungeonRun run;
  DungeonLevelUpProgressData dungeonLevelUpProgressData;
  OrderedMap<uint32_t, CharacterLevelUpProgressData> characterLevelUpProgressDatas;  // by the character's uid
};

}  // namespace payloads

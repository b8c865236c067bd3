#pragma once

#include <optional>

#include "game/dungeons/IDungeonManager.h"
#include "game/economy/rewards/RewardsCommonUtils.h"

namespace heroes {
class Character;
}

namespace dungeons {

// What collecting a run will bring. It is worked out beforehand, from the present levels.
struct DungeonEndFlowViewModel {
  // The part of one level that some experience fills.
  struct LevelupProgressData {
    int32_t currentLevel = 0, fromExp = 0, toExp = 0, maxExp = 0;
    bool isNewLevel = false;     // it ends with the next level
    bool isLevelCapped = false;  // it stops a point short of that
    bool atMaxLevel = false;
    bool operator==(const LevelupProgressData&) const = default;

    float FractionAt(int32_t exp) const { return maxExp > 0 ? float(exp) / float(maxExp) : 0; }
  };
  struct CharacterLevelUpProgressData {
    std::shared_ptr<heroes::Character> character;
    int32_t fromLevel = 0, toLevel = 0;
    bool isCapped = false;
    float fromLevelValue = 0, toLevelValue = 0;  // how full these two levels are
    int32_t statFrom = 0, statTo = 0;            // the character's main stat
    int32_t staminaFrom = 0, staminaTo = 0;
    int32_t restTime = 0;
  };

  RunPtr run;
  DungeonPtr EndedDungeon;
  RoomPtr EndedRoom;
  economy::RewardsCommonUtils::Grouped stackedRewards;
  std::vector<CharacterLevelUpProgressData> characterLevelUpProgressDatas;  // in the team's order
  std::vector<LevelupProgressData> dungeonLevelUpProgressData;              // by ascending level

  Difficulty difficulty() const { return EndedRoom->template_().client.difficulty; }
};

struct DungeonEndFlowModelHelper {
  using Segments = std::vector<DungeonEndFlowViewModel::LevelupProgressData>;

  // A member whom the roster lacks, or whose level the data lacks, is left out.
  static DungeonEndFlowViewModel CreateViewModel(RunPtr run, DungeonPtr endedDungeon, RoomPtr endedRoom);
  // A segment for each level that the experience touches; none when the entity's level is beyond its table.
  static Segments GrabLevelUpData(const ILevelUpAbleEntity& entity, int32_t deltaExp, bool zeroMaxLevelExp,
                                  std::optional<int32_t> maxLevelCapped = {});
};

}  // namespace dungeons

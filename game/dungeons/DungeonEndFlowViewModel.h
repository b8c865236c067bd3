#pragma once

#include <optional>

#include "game/dungeons/IDungeonManager.h"
#include "game/economy/rewards/RewardsCommonUtils.h"

namespace heroes {
class Character;
}

namespace dungeons {

// The results of a finished run for the window that shows them. They are calculated from the current levels,
// before the run is collected.
struct DungeonEndFlowViewModel {
  // The progress within one level when experience is gained.
  struct LevelupProgressData {
    int32_t currentLevel = 0, fromExp = 0, toExp = 0, maxExp = 0;
    bool isNewLevel = false;     // whether the next level is reached
    bool isLevelCapped = false;  // the next level isn't allowed yet: progress stops one point below it
    bool atMaxLevel = false;
    bool operator==(const LevelupProgressData&) const = default;

    float FractionAt(int32_t exp) const { return maxExp > 0 ? float(exp) / float(maxExp) : 0; }
  };
  struct CharacterLevelUpProgressData {
    std::shared_ptr<heroes::Character> character;
    int32_t fromLevel = 0, toLevel = 0;
    bool isCapped = false;
    float fromLevelValue = 0, toLevelValue = 0;  // the progress in these two levels, from 0 to 1
    int32_t statFrom = 0, statTo = 0;            // the character's main stat before and after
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

  // Members that aren't in the roster, or whose level isn't in the data, are left out.
  static DungeonEndFlowViewModel CreateViewModel(RunPtr run, DungeonPtr endedDungeon, RoomPtr endedRoom);
  // Returns a segment for each level in which experience is gained; empty if the entity's level is beyond its
  // table. With `zeroMaxLevelExp`, the highest level is shown without experience.
  static Segments GrabLevelUpData(const ILevelUpAbleEntity& entity, int32_t deltaExp, bool zeroMaxLevelExp,
                                  std::optional<int32_t> maxLevelCapped = {});
};

}  // namespace dungeons

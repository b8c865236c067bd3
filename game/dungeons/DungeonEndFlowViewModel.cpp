/*
 * Calculates how a run's experience moves its heroes and its dungeon through their levels.
 * CreateViewModel gathers the rewards, then asks ProgressOf about the team members and
 * GrabLevelUpData about the dungeon. ProgressOf builds on GrabLevelUpData too, and takes the first
 * and last segments as the start and end of a hero's progress.
 */
#include "game/dungeons/DungeonEndFlowViewModel.h"

#include "core/container/LazyInjection.h"
#include "game/heroes/ICharacterManager.h"
#include "game/player/IPlayerManager.h"
#include "game/player/PlayerModel.h"
#include "libs/base/Numbers.h"

namespace dungeons {

namespace {

using Model = DungeonEndFlowViewModel;

std::optional<Model::CharacterLevelUpProgressData> ProgressOf(const RKTeamHero& member) {
  const auto character = LazyInjection<heroes::ICharacterManager>()->GetCharacter(member.uid, member.type);
  if (!character) return std::nullopt;
  const DungeonEndFlowModelHelper::Segments segments = DungeonEndFlowModelHelper::GrabLevelUpData(
      *character, ToInt32(member.exp * character->expBonus()), false,
      LazyInjection<player::IPlayerManager>()->GetPlayer().GetMaxCharacterLevel());
  if (segments.empty()) return std::nullopt;

  const auto &first = segments.front(), &last = segments.back();
  // The stats recorded with the run give the stamina at its start; without an entry, the hero's
  // current stat is used.
  const int32_t* atStart = member.stats.Find(Stats::stamina);
  const int32_t stamina = atStart ? *atStart : character->GetStat(Stats::stamina);
  const Stats main = character->mainStat();
  // `member.stats` would include bonuses that the character had only during the run.
  const int32_t present = character->GetStat(main);
  // Raw stats give just what the levels add: with 40 at the first level, 46 at the last and 50
  // now, the result is 50 before and 56 after.
  const int32_t growth =
      character->GetRawStat(main, last.currentLevel) - character->GetRawStat(main, first.currentLevel);
  return Model::CharacterLevelUpProgressData{.character = character,
                                             .fromLevel = first.currentLevel,
                                             .toLevel = last.currentLevel,
                                             .isCapped = last.isLevelCapped,
                                             .fromLevelValue = first.FractionAt(first.fromExp),
                                             .toLevelValue = last.FractionAt(last.toExp),
                                             .statFrom = present,
                                             .statTo = present + growth,
                                             .staminaFrom = stamina,
                                             .staminaTo = member.stamina,
                                             .restTime = member.rest_duration};
}

}  // namespace

Model DungeonEndFlowModelHelper::CreateViewModel(RunPtr run, DungeonPtr endedDungeon, RoomPtr endedRoom) {
  Model model{.run = run, .EndedDungeon = endedDungeon, .EndedRoom = std::move(endedRoom)};
  model.stackedRewards =
      economy::RewardsCommonUtils::StackRewardsByVisual(LazyInjection<IDungeonManager>()->RewardsOf(*run));
  for (const auto& [uid, member] : run->team.characters)
    if (auto progress = ProgressOf(member)) model.characterLevelUpProgressDatas.push_back(*progress);
  model.dungeonLevelUpProgressData = GrabLevelUpData(*endedDungeon, run->dungeon_exp, true);
  return model;
}

DungeonEndFlowModelHelper::Segments DungeonEndFlowModelHelper::GrabLevelUpData(
    const ILevelUpAbleEntity& entity, int32_t deltaExp, bool zeroMaxLevelExp,
    std::optional<int32_t> maxLevelCapped) {
  const LevelList& levels = entity.levels();
  Segments segments;
  int32_t from = entity.experience();
  // 64 bits keep the sum from overflowing when the experience is near the limit of int32_t.
  int64_t total = int64_t(from) + deltaExp;
  // Example: 30 experience plus 100, with goals of 50, 60 and 70 ahead, gives the segments 30 to
  // 50, 0 to 60 and 0 to 20. A reached goal is taken off the total, and the next level starts from
  // 0.
  for (int32_t level = entity.level(); level < levels.count(); ++level, from = 0) {
    const MilestoneData* next = levels.TryGetLevelAfter(level);
    if (!next && zeroMaxLevelExp) {
      // No experience out of a `maxExp` of 1 makes FractionAt return 0.
      segments.push_back({.currentLevel = level, .maxExp = 1, .atMaxLevel = true});
      break;
    }
    // At the highest level there is no next goal, so the level's own goal is the scale, and the
    // total is cut off at it.
    const MilestoneData* measure = next ? next : levels.TryGetLevelData(level);
    if (!measure) break;
    const int32_t goal = measure->goal;
    const bool isFull = next && total >= goal;
    // At the cap, a goal of 100 with a total of 150 ends at 99, and the loop stops there because
    // `isNewLevel` is false.
    const bool isCapped = isFull && maxLevelCapped && level >= *maxLevelCapped;
    segments.push_back({level, from, isCapped ? goal - 1 : int32_t(std::min<int64_t>(total, goal)), goal,
                        isFull && !isCapped, isCapped, !next});
    if (!segments.back().isNewLevel) break;
    total -= goal;
  }
  return segments;
}

}  // namespace dungeons

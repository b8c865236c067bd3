/*
 * Records the progress that a finished run brings, by taking the levels and experience once before
 * and once after it is collected. The first call creates the entries with the starting values, and
 * the second adds the final values to the same trigger. A hero who goes from level 4 to 5 ends up
 * with `fromLevel` 4 and `toLevel` 5.
 */
#include "game/dungeons/FinishDungeonRunTriggerProduceService.h"

#include "core/commands/payloads/goals/FinishDungeonRunTrigger.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/heroes/ICharacterManager.h"
#include "libs/logging/CustomLog.h"

namespace dungeons {

void FinishDungeonRunTriggerProduceService::ConstructPreFinishRunData(
    const RKDungeonRun& run, FinishDungeonRunTrigger& trigger) const {
  trigger.run = run;
  for (const auto& [key, member] : run.team.characters) {
    heroes::CharacterPtr character = _characters->GetCharacter(member.uid, member.type);
    // Characters that aren't found are skipped silently. If an id occurs twice, the first entry
    // stays and an error is logged.
    if (character &&
        !trigger.characterLevelUpProgressDatas.TryAdd(member.uid, {.uid = member.uid,
                                                                   .type = member.type,
                                                                   .fromLevel = character->level(),
                                                                   .fromExp = character->experience()}))
      CustomLog::LogError(Format("Trigger already contains hero with id:{0}", member.uid));
  }
  if (DungeonPtr dungeon = _dungeons->GetDungeon(run.dungeon))
    trigger.dungeonLevelUpProgressData = {
        .ident = dungeon->ident(), .fromLevel = dungeon->level(), .fromExp = dungeon->experience()};
}

void FinishDungeonRunTriggerProduceService::ConstructPostFinishData(const RKDungeonRun& run,
                                                                    FinishDungeonRunTrigger& trigger) const {
  // Only the status is refreshed. The rest of the trigger's run stays as it was before collecting.
  trigger.run.status = run.status;
  for (const auto& [key, member] : run.team.characters) {
    heroes::CharacterPtr character = _characters->GetCharacter(member.uid, member.type);
    if (!character) continue;
    CharacterLevelUpProgressData* progress = trigger.characterLevelUpProgressDatas.Find(member.uid);
    // Without a starting entry there is nothing to complete. This leaves the whole method, so the
    // remaining characters and the dungeon get no final values.
    if (!progress)
      return CustomLog::LogError("error: need call ConstructPreFinishRunData before ConstructPostFinishData");
    progress->toLevel = character->level();
    progress->toExp = character->experience();
  }
  if (DungeonPtr dungeon = _dungeons->GetDungeon(run.dungeon)) {
    trigger.dungeonLevelUpProgressData.toLevel = dungeon->level();
    trigger.dungeonLevelUpProgressData.toExp = dungeon->experience();
  }
}

}  // namespace dungeons

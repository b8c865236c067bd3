/*
 * Makes the dungeon commands known to a CommandList, edits the consumables of a request to start a
 * run, and builds the client's inner messages about characters in a run. Those messages come from
 * a run's data or, before the server has confirmed it, from the chosen team; they aren't added to
 * the list. Both ways take over only the type and uid of each team member.
 */
#include "core/commands/payloads/heroes/DungeonPayloads.h"

#include <algorithm>
#include <limits>

#include "core/commands/CommandList.h"

namespace payloads {

void RegisterDungeonPayloads(CommandList& list) {
  list.Add<RKSyncDungeonsCommand>();
  list.Add<RKDungeonFavoriteToggleCommand>();
  list.Add<RKSyncDungeonRunCommand>();
  list.Add<RKBuyDungeonSlotCommand>();
  list.Add<RKDungeonRunNewCommand>();
  list.Add<RKStartDungeonRunCommand>();
  list.Add<RKDungeonRunStartedCommand>();
  list.Add<RKSkipRunCommand>();
  list.Add<RKDungeonRunSkipTimeCommand>();
  list.Add<RKFinishDungeonRunCommand>();
  list.Add<RKRepairBrokenGearCommand>();
  list.Add<RKRepairBrokenGearAllCommand>();
  list.Add<RKTryRepairBrokenGearFreeCommand>();
  list.Add<RKGearFreeRepairedCommand>();

  list.AddForDevelopers<RK_Dev_AddDungeonExp>();
  list.AddForDevelopers<RK_Dev_DungeonRunConfigureCommand>();
  list.AddForDevelopers<RK_Dev_ResetDungeonRun>();
}

void RKStartDungeonRunCommand::AddConsumable(std::string item) {
  // The list is created with the first item, so none means that no consumable was ever added.
  if (!consumable) consumable.emplace();
  consumable->push_back(std::move(item));
}

void RKStartDungeonRunCommand::RemoveConsumable(std::string_view item) {
  if (!consumable) return;
  // Removing "a" from a, b, a leaves b, a. Removing the last item leaves an empty list, not none.
  auto found = std::find(consumable->begin(), consumable->end(), item);
  if (found != consumable->end()) consumable->erase(found);
}

CharacterRunStartedCommand CharacterRunStartedCommand::From(const RKDungeonRun& run) {
  // A run that hasn't started gets 0 for both times. One started at 1000 with a duration of 600
  // ends at 1600.
  CharacterRunStartedCommand command{
      .runStartTime = run.started_at.value_or(0), .runEndAt = run.endTime(), .runId = run.ident};
  for (const auto& [key, character] : run.team.characters)
    command.characters.push_back({character.type, character.uid});
  return command;
}

CharacterRunStartedCommand CharacterRunStartedCommand::From(
    const std::vector<RKStartDungeonRunCommand::Character>& team, double serverTime) {
  // The team carries no duration, and no server time can exceed the largest double, so the run
  // can't seem over.
  CharacterRunStartedCommand command{.runStartTime = serverTime,
                                     .runEndAt = std::numeric_limits<double>::max()};
  for (const auto& character : team) command.characters.push_back({character.type, character.uid});
  return command;
}

CharacterRunTimeUpdatedCommand CharacterRunTimeUpdatedCommand::From(const RKDungeonRun& run) {
  return {.runId = run.ident, .runStartTime = run.started_at.value_or(0), .runEndTime = run.endTime()};
}

}  // namespace payloads

#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "core/commands/payloads/heroes/DungeonPayloads.h"
#include "core/events/TavrekEventWrapper.h"
#include "game/dungeons/Dungeon.h"
#include "game/economy/levels/IAbleToLevelUp.h"

namespace dungeons {

using DungeonPtr = std::shared_ptr<Dungeon>;
using RoomPtr = std::shared_ptr<DungeonRoom>;
using RunPtr = std::shared_ptr<RKDungeonRun>;  // shared with the manager, which updates it

// The dungeons and their runs. The server offers one run for each room. A started run uses one of the
// player's slots until it is collected.
class IDungeonManager : public economy::IAbleToLevelUp {
 public:
  using Team = std::vector<RKStartDungeonRunCommand::Character>;

  // Raised after a sync with all unlocked dungeons, and later with each newly unlocked one.
  TavrekEventWrapper<const std::vector<DungeonPtr>&> onDungeonUnlocked;
  TavrekEventWrapper<const DungeonPtr&> onDungeonLevelChanged;
  // The steps of a run:
  //   onRunRequested      a run was requested, or the server has refused it; the argument is null
  //   onRunStarted        the server has sent a started run, also in a sync
  //   onRunReadyToClaim   the run's time is over; raised before onRunStarted if it was over when the run came
  //   onRunFinished       the player has collected the run
  TavrekEventWrapper<const RunPtr&> onRunRequested, onRunStarted, onRunReadyToClaim, onRunFinished;

  // ---- dungeons

  // Null for an unknown dungeon.
  virtual DungeonPtr GetDungeon(std::string_view ident) const = 0;
  virtual std::vector<DungeonPtr> GetDungeons() const = 0;
  // Opens the dungeon as a reward.
  virtual void DungeonUnlock(std::string_view ident) = 0;
  virtual void ToggleFavoriteRoom(const std::string& dungeonIdent, const std::string& dungeonRoomIdent) = 0;

  // ---- offers

  // The offered runs, at most one per room (see DungeonRoom::GetCurrentRunData). When a run starts, its room
  // has no offer until the server sends the next one.
  virtual std::vector<RunPtr> possibleRuns() const = 0;
  // `consumable` must already have been removed from the player's items; it may be empty. Returns false if
  // the run can't be started, with an error in the log.
  virtual bool StartRun(Team charactersAndChecks, std::string consumable, uint32_t runId,
                        std::optional<ClientPayload> clientPayload = {}) = 0;

  // ---- started runs

  virtual const std::vector<RunPtr>& runs() const = 0;
  virtual RunPtr GetStartedRun(uint32_t runId) const = 0;  // or null
  // How many more runs could start now.
  virtual int32_t GetFreeRunSlotCount() const = 0;
  // Returns whether the price was paid. The run ends when the server has agreed.
  virtual bool SkipRunTimeByPrice(uint32_t runId) = 0;
  // The rewards for collecting the run now. They include supplies while a siege is being prepared.
  virtual std::vector<Reward> RewardsOf(const RKDungeonRun& run) const = 0;
  virtual void FinishDungeonRun(uint32_t runId) = 0;
};

}  // namespace dungeons

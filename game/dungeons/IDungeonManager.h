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
using RunPtr = std::shared_ptr<RKDungeonRun>;  // shared with IDungeonManager, which updates the run

// The dungeons and their runs. The server offers one run for each room. A started run uses one of the
// player's run slots until he collects its rewards.
class IDungeonManager : public economy::IAbleToLevelUp {
 public:
  using Team = std::vector<RKStartDungeonRunCommand::Character>;

  // Raised with all unlocked dungeons after a sync, and later with each newly unlocked one.
  TavrekEventWrapper<const std::vector<DungeonPtr>&> onDungeonUnlocked;
  TavrekEventWrapper<const DungeonPtr&> onDungeonLevelChanged;
  // The steps of a run:
  //   onRunRequested      a run was requested, or the server has refused the request. The argument is always
  //                       null.
  //   onRunStarted        the server has sent a started run. It sends all of them when the client connects.
  //   onRunReadyToClaim   the run's time is over. If it was over before the server sent the run, this event
  //                       comes before onRunStarted.
  //   onRunFinished       the player has collected the run
  TavrekEventWrapper<const RunPtr&> onRunRequested, onRunStarted, onRunReadyToClaim, onRunFinished;

  // ---- dungeons

  // Null for an unknown dungeon.
  virtual DungeonPtr GetDungeon(std::string_view ident) const = 0;
  virtual std::vector<DungeonPtr> GetDungeons() const = 0;
  // Unlocks a dungeon as a reward.
  virtual void DungeonUnlock(std::string_view ident) = 0;
  virtual void ToggleFavoriteRoom(const std::string& dungeonIdent, const std::string& dungeonRoomIdent) = 0;

  // ---- offers

  // The offered runs, at most one per room (see DungeonRoom::GetCurrentRunData). When a run starts, its room
  // has no offer until the server sends the next one.
  virtual std::vector<RunPtr> possibleRuns() const = 0;
  // `consumable` is an item that the team uses up, or empty. The caller must already have taken it from the
  // player. If the run can't be started, logs an error and returns false.
  virtual bool StartRun(Team charactersAndChecks, std::string consumable, uint32_t runId,
                        std::optional<ClientPayload> clientPayload = {}) = 0;

  // ---- started runs

  virtual const std::vector<RunPtr>& runs() const = 0;
  virtual RunPtr GetStartedRun(uint32_t runId) const = 0;  // null if there is none
  // How many more runs could start now.
  virtual int32_t GetFreeRunSlotCount() const = 0;
  // Pays for skipping the rest of the run's time. Returns false if the player hasn't paid. The run ends when
  // the server has agreed.
  virtual bool SkipRunTimeByPrice(uint32_t runId) = 0;
  // The rewards for collecting the run now. While the town prepares for a siege, they include supplies.
  virtual std::vector<Reward> RewardsOf(const RKDungeonRun& run) const = 0;
  virtual void FinishDungeonRun(uint32_t runId) = 0;
};

}  // namespace dungeons

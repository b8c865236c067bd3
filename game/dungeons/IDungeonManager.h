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
using RunPtr = std::shared_ptr<RKDungeonRun>;  // the manager's own record: it changes in place

// The dungeons and the runs into them. The server offers one run for each room; a run that was started holds
// one of the player's slots until it is collected.
class IDungeonManager : public economy::IAbleToLevelUp {
 public:
  using Team = std::vector<RKStartDungeonRunCommand::Character>;

  // Raised after a sync with all dungeons that are open, and later with each that opens.
  TavrekEventWrapper<const std::vector<DungeonPtr>&> onDungeonUnlocked;
  TavrekEventWrapper<const DungeonPtr&> onDungeonLevelChanged;
  // The steps of a run: it is requested, and perhaps refused (both with null); it takes a slot (also by a
  // sync); it is over; it is collected. A run that is over when it arrives is ready before it has started.
  TavrekEventWrapper<const RunPtr&> onRunRequested, onRunStarted, onRunReadyToClaim, onRunFinished;

  // ---- dungeons

  // Null for an unknown dungeon.
  virtual DungeonPtr GetDungeon(std::string_view ident) const = 0;
  virtual std::vector<DungeonPtr> GetDungeons() const = 0;
  // Opens the dungeon as a reward.
  virtual void DungeonUnlock(std::string_view ident) = 0;
  virtual void ToggleFavoriteRoom(const std::string& dungeonIdent, const std::string& dungeonRoomIdent) = 0;

  // ---- offers

  // The runs on offer, one for each room, which has it too. A room whose run has started has none until the
  // next offer has come.
  virtual std::vector<RunPtr> possibleRuns() const = 0;
  // `consumable` was taken from the player already, or is empty. False: nothing was sent, and the log says
  // why.
  virtual bool StartRun(Team charactersAndChecks, std::string consumable, uint32_t runId,
                        std::optional<ClientPayload> clientPayload = {}) = 0;

  // ---- the slots

  virtual const std::vector<RunPtr>& runs() const = 0;
  virtual RunPtr GetStartedRun(uint32_t runId) const = 0;  // or null
  // How many more runs could start now.
  virtual int32_t GetFreeRunSlotCount() const = 0;
  // Returns whether the price was paid. The run is ready when the server has agreed.
  virtual bool SkipRunTimeByPrice(uint32_t runId) = 0;
  // What collecting the run would give now: its own rewards, and supplies while a siege is being prepared
  // for.
  virtual std::vector<Reward> RewardsOf(const RKDungeonRun& run) const = 0;
  virtual void FinishDungeonRun(uint32_t runId) = 0;
};

}  // namespace dungeons

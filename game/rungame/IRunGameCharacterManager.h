#pragma once

#include <memory>

#include "core/events/TavrekEventWrapper.h"
#include "libs/base/OrderedMap.h"

namespace heroes {
class Hero;
}

namespace rungame {

struct CompleteEncounterResult;

using HeroPtr = std::shared_ptr<heroes::Hero>;

// The team as the player arranges it. The server is only told who is in the team; a change during a battle is
// sent after the battle. The slots are stored on the device. A refused change is an error in the log.
class IRunGameCharacterManager {
 public:
  static constexpr int32_t MaxTeamCount = 3;
  virtual ~IRunGameCharacterManager() = default;

  core::TavrekEventWrapper<> onReadyToStart;  // the team is known; raised each time the run is initialised
  core::TavrekEventWrapper<const HeroPtr&> onHeroAdded, onHeroRemoved;

  // The heroes in the order in which they joined. Copy the list before a loop that may change the team.
  virtual const std::vector<HeroPtr>& pendingTeam() const = 0;
  bool hasPendingTeam() const { return !pendingTeam().empty(); }
  virtual bool IsInRun(uint32_t uid) const = 0;
  // Heroes who are on the run, or could join it. Unused.
  virtual std::vector<HeroPtr> GetAllReadyHeroes() const = 0;

  // ---- the team's three slots
  virtual const OrderedMap<int32_t, uint32_t>& pendingTeamInSlots() const = 0;  // the uid in each
  virtual int32_t GetSlotIndex(uint32_t uid) const = 0;                         // or -1
  virtual std::vector<int32_t> GetAllEmptySlots() const = 0;
  virtual void AddHeroToRun(uint32_t uid, int32_t slotIndex) = 0;
  virtual void RemoveHeroFromRun(uint32_t uid) = 0;
  virtual void ClearTeam() = 0;

  // ---- for the battles
  virtual void StartEncounter(bool isBoss) = 0;
  virtual void CompleteEncounter(const CompleteEncounterResult& result) = 0;
};

}  // namespace rungame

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

// The team as the player arranges it. The server knows only who is in it, and hears of a change during a
// battle when that is over; the device remembers the slots. What is refused is an error in the log.
class IRunGameCharacterManager {
 public:
  static constexpr int32_t MaxTeamCount = 3;
  virtual ~IRunGameCharacterManager() = default;

  core::TavrekEventWrapper<> onReadyToStart;  // the team is known, each time that the run is inited
  core::TavrekEventWrapper<const HeroPtr&> onHeroAdded, onHeroRemoved;

  // In the order they joined. Copy it before a loop that may change the team.
  virtual const std::vector<HeroPtr>& pendingTeam() const = 0;
  bool hasPendingTeam() const { return !pendingTeam().empty(); }
  virtual bool IsInRun(uint32_t uid) const = 0;
  // Heroes who are on the run, or could join it. Nothing here calls it.
  virtual std::vector<HeroPtr> GetAllReadyHeroes() const = 0;

  // ---- its three slots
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

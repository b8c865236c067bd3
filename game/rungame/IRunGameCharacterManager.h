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

// The player's team of heroes, and their slots. The server only knows who is in the team, so the device
// stores the slots. A change during a battle is sent after the battle. Impossible changes are only logged.
class IRunGameCharacterManager {
 public:
  static constexpr int32_t MaxTeamCount = 3;
  virtual ~IRunGameCharacterManager() = default;

  core::TavrekEventWrapper<> onReadyToStart;  // raised when the team has been loaded from the server's data
  core::TavrekEventWrapper<const HeroPtr&> onHeroAdded, onHeroRemoved;

  // The heroes, not in the order of their slots. Copy the list before a loop that may change the team.
  virtual const std::vector<HeroPtr>& pendingTeam() const = 0;
  bool hasPendingTeam() const { return !pendingTeam().empty(); }
  virtual bool IsInRun(uint32_t uid) const = 0;
  // All heroes who are in the team or could join it.
  virtual std::vector<HeroPtr> GetAllReadyHeroes() const = 0;

  // ---- the team's three slots
  virtual const OrderedMap<int32_t, uint32_t>& pendingTeamInSlots() const = 0;  // heroes' uids by slot
  virtual int32_t GetSlotIndex(uint32_t uid) const = 0;                         // -1 if he isn't in the team
  virtual std::vector<int32_t> GetAllEmptySlots() const = 0;
  virtual void AddHeroToRun(uint32_t uid, int32_t slotIndex) = 0;
  virtual void RemoveHeroFromRun(uint32_t uid) = 0;
  virtual void ClearTeam() = 0;

  // ---- battles
  virtual void StartEncounter(bool isBoss) = 0;
  virtual void CompleteEncounter(const CompleteEncounterResult& result) = 0;
};

}  // namespace rungame

#pragma once

#include "core/events/TavrekEventWrapper.h"
#include "libs/base/OrderedMap.h"

namespace rungame {

// The heroes that run, or will.
class IRunGameCharacterManager {
 public:
  virtual ~IRunGameCharacterManager() = default;
  virtual bool hasPendingTeam() const = 0;
  core::TavrekEventWrapper<> onReadyToStart;

  // ---- its three slots
  virtual const OrderedMap<int32_t, uint32_t>& pendingTeamInSlots() const = 0;  // the uid in each
  virtual std::vector<int32_t> GetAllEmptySlots() const = 0;
  virtual bool IsInRun(uint32_t uid) const = 0;
  virtual void AddHeroToRun(uint32_t uid, int32_t slotIndex) = 0;
  virtual void RemoveHeroFromRun(uint32_t uid) = 0;
};

}  // namespace rungame

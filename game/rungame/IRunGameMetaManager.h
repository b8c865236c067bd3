#pragma once

#include <optional>
#include <string>

#include "core/commands/payloads/games/RunGamePayloads.h"
#include "core/events/TavrekEventWrapper.h"

namespace rungame {

// The run game's data that outlasts a single run. IRunGameFacadeManager::meta() returns this object.
class IRunGameMetaManager {
 public:
  using Rewards = std::vector<Reward>;
  virtual ~IRunGameMetaManager() = default;

  // ---- rewards that the team has gathered
  TavrekEventWrapper<const Rewards&> onStashChanged;
  virtual const Rewards& stash() const = 0;
  virtual void ClaimStash() = 0;  // gives the player the rewards at once, without a window

  // ---- rewards and statistics of the time while the player was away
  virtual const RKOfflineStash* offlineStash() const = 0;  // or null
  virtual const RKOfflineStats* offlineStats() const = 0;  // or null
  virtual void ClearOfflineStash() = 0;                    // drops the rewards without giving them
  virtual const Rewards& adRewards() const = 0;            // further rewards for watching an ad
  virtual void AddAdditionalRewards(const Rewards& rewards) = 0;

  // ---- the fast travel that the player can buy
  TavrekEventWrapper<const PriceContainer*> onChangeFastTravelPrice;
  virtual const PriceContainer* fastTravelPrice() const = 0;  // or null
  virtual int32_t fasTravelMaxEncountersCount() const = 0;
  virtual float fastTravelBuff() const = 0;
  virtual bool CanBuyFastTravel() const = 0;
  virtual void TryBuyFastTravel() = 0;  // called by IRunGameFacadeManager::StartFastTravel

  // ---- the progress towards each outpost
  TavrekEventWrapper<> onProgressUpdated;
  virtual const OrderedMap<std::string, RKOutpostProgress>& outpostsProgress() const = 0;
  virtual const RKOutpostProgress* GetProgress(const std::string& outpost) const = 0;  // or null
  virtual std::string GetFirstNonReachedOutpostId() const = 0;  // empty when all are reached
  virtual std::optional<int32_t> GetCurrentRegionId() const = 0;

  // ---- the numbers of battles won and of bosses defeated
  virtual int32_t globalFinishedEncounters() const = 0;
  virtual int32_t globalFinishedSegments() const = 0;
  virtual void IncrementFinishedEncounters() = 0;
  virtual void IncrementFinishedSegments() = 0;
};

}  // namespace rungame

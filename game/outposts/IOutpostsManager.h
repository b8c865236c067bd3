#pragma once

#include <span>

#include "core/events/TavrekEventWrapper.h"
#include "game/outposts/OutpostState.h"
#include "game/shop/layout/IOutpostMaps.h"
#include "libs/base/Event.h"

namespace outposts {

class UnlockedOutpostRewardService;

// The player's outposts, which gather resources. Between the server's reports, the client itself counts the
// resources. Unless stated otherwise, functions raise a KeyNotFoundError for an unknown outpost.
class IOutpostsManager : public shop::IOutpostMaps {
 public:
  using Id = const std::string&;
  using Amounts = std::vector<std::pair<std::string, double>>;  // resources and their amounts

  TavrekEventWrapper<> onStateUpdated;  // after a sync, and when the server has closed an outpost
  Event<Id, int32_t> onChangePrestige;
  // onChangeResource: an amount or an income has changed. onChangeLimits: the outpost's shop counter, which
  // sets the limits, has a new level.
  Event<Id, const Resources&> onChangeResource, onChangeLimits;
  Event<Id, bool> onChangeWorking;  // whether the server lets the outpost gather resources

  virtual UnlockedOutpostRewardService& unlockOutpostRewardService() = 0;
  // Returns null and logs an error for an unknown outpost.
  virtual OutpostState* GetOutpostState(Id outpostName) const = 0;
  virtual std::vector<OutpostState*> GetOutpostStates() const = 0;

  // ---- the outpost that the player has visited last, or is visiting now. Empty or null if there is none.
  virtual const std::string& currentOutpost() const = 0;
  virtual OutpostState* currentOutpostState() const = 0;
  virtual void SetCurrentOutpost(Id outpostId) = 0;

  // ---- an outpost's furniture. If the outpost is unknown, these log an error.
  virtual void ChangePrestige(Id outpostId, int32_t prestigeCount) = 0;
  virtual void SetCounterBlockedIfChanged(Id outpostId, bool newBlocked) = 0;
  virtual void OnUpdateCounter(Id outpostId, int32_t newLevel) = 0;

  // ---- an outpost's income
  double CalculateSpeed(int32_t prestige, const ResSpeedData& resParams) const {
    return resParams.SpeedAt(prestige);
  }
  // Gives the player whole units of what the outpost has gathered. Logs an error if the outpost is unknown.
  virtual void ClaimReward(Id outpostId) = 0;

  // ---- video ads. For watching an ad, the player gets as much as the outpost gathers in several hours.
  virtual bool CanShowAdByServer(Id outpostId) const = 0;
  virtual void UpdateLastAdvertisement(Id outpostId) = 0;
  virtual Amounts CalculateSkippedResources(Id outpostId) const = 0;
  virtual void TakeAdReward(const Amounts& rewards) = 0;
};

}  // namespace outposts

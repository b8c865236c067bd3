#pragma once

#include <span>

#include "core/events/TavrekEventWrapper.h"
#include "game/outposts/OutpostState.h"
#include "game/shop/layout/IOutpostMaps.h"
#include "libs/base/Event.h"

namespace outposts {

class UnlockedOutpostRewardService;

// The player's outposts. Between the server's updates, the client lets their resources grow in each frame.
// Unless stated otherwise, functions raise a KeyNotFoundError for an unknown outpost.
class IOutpostsManager : public shop::IOutpostMaps {
 public:
  using Id = const std::string&;
  using Amounts = std::vector<std::pair<std::string, double>>;  // resources and their amounts

  TavrekEventWrapper<> onStateUpdated;  // after a sync, and when an outpost has closed
  Event<Id, int32_t> onChangePrestige;
  // onChangeResource: the amount or the income to show has changed. onChangeLimits: the counter has a new
  // level.
  Event<Id, const Resources&> onChangeResource, onChangeLimits;
  Event<Id, bool> onChangeWorking;  // whether the server lets the outpost work

  virtual UnlockedOutpostRewardService& unlockOutpostRewardService() = 0;
  // Null, and an error in the log, for an unknown outpost.
  virtual OutpostState* GetOutpostState(Id outpostName) const = 0;
  virtual std::vector<OutpostState*> GetOutpostStates() const = 0;

  // ---- the outpost that was shown last; an empty id or null if there was none
  virtual const std::string& currentOutpost() const = 0;
  virtual OutpostState* currentOutpostState() const = 0;
  virtual void SetCurrentOutpost(Id outpostId) = 0;

  // ---- an outpost's furniture
  virtual void ChangePrestige(Id outpostId, int32_t prestigeCount) = 0;  // an unknown outpost is only logged
  virtual void SetCounterBlockedIfChanged(Id outpostId, bool newBlocked) = 0;
  virtual void OnUpdateCounter(Id outpostId, int32_t newLevel) = 0;

  // ---- an outpost's income
  double CalculateSpeed(int32_t prestige, const ResSpeedData& resParams) const {
    return resParams.SpeedAt(prestige);
  }
  // Claims whole units and leaves the fractions. An unknown outpost is only logged.
  virtual void ClaimReward(Id outpostId) = 0;

  // ---- an ad gives the income of some hours at once. The outpost's unclaimed resources stay as they are
  virtual bool CanShowAdByServer(Id outpostId) const = 0;
  virtual void UpdateLastAdvertisement(Id outpostId) = 0;
  virtual Amounts CalculateSkippedResources(Id outpostId) const = 0;
  virtual void TakeAdReward(const Amounts& rewards) = 0;
};

}  // namespace outposts

#pragma once

#include <span>

#include "core/events/TavrekEventWrapper.h"
#include "game/outposts/OutpostState.h"
#include "game/shop/layout/IOutpostMaps.h"
#include "libs/base/Event.h"

namespace outposts {

class UnlockedOutpostRewardService;

// The player's outposts. Between the server's counts their resources grow here, frame by frame. Where nothing
// else is said, an unknown outpost raises a KeyNotFoundError.
class IOutpostsManager : public shop::IOutpostMaps {
 public:
  using Id = const std::string&;
  using Amounts = std::vector<std::pair<std::string, double>>;  // resources and their amounts

  TavrekEventWrapper<> onStateUpdated;  // after a sync, and when one has closed
  Event<Id, int32_t> onChangePrestige;
  // The first is raised when there is something new to show, the second when the counter has a new level.
  Event<Id, const Resources&> onChangeResource, onChangeLimits;
  Event<Id, bool> onChangeWorking;  // as the server says

  virtual UnlockedOutpostRewardService& unlockOutpostRewardService() = 0;
  // Null, and an error in the log, for an unknown one.
  virtual OutpostState* GetOutpostState(Id outpostName) const = 0;
  virtual std::vector<OutpostState*> GetOutpostStates() const = 0;

  // ---- the one whose scene was shown last. An empty id and null are none.
  virtual const std::string& currentOutpost() const = 0;
  virtual OutpostState* currentOutpostState() const = 0;
  virtual void SetCurrentOutpost(Id outpostId) = 0;

  // ---- its furniture
  virtual void ChangePrestige(Id outpostId, int32_t prestigeCount) = 0;  // an unknown one is only logged
  virtual void SetCounterBlockedIfChanged(Id outpostId, bool newBlocked) = 0;
  virtual void OnUpdateCounter(Id outpostId, int32_t newLevel) = 0;

  // ---- its income
  double CalculateSpeed(int32_t prestige, const ResSpeedData& resParams) const {
    return resParams.SpeedAt(prestige);
  }
  // Claims the whole pieces; fractions stay. An unknown outpost is only logged.
  virtual void ClaimReward(Id outpostId) = 0;

  // ---- skipping time by an ad, which gives so many hours' income and leaves the outpost's own as it is
  virtual bool CanShowAdByServer(Id outpostId) const = 0;
  virtual void UpdateLastAdvertisement(Id outpostId) = 0;
  virtual Amounts CalculateSkippedResources(Id outpostId) const = 0;
  virtual void TakeAdReward(const Amounts& rewards) = 0;
};

}  // namespace outposts

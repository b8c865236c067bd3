#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "core/commands/payloads/quests/BattlePassPayloads.h"
#include "core/events/TavrekEventWrapper.h"

namespace commands {
class Timer;
}
namespace payments {
class ProductWrapper;
}

namespace rewards {

using BattlePassPtr = std::shared_ptr<const RKBattlePass>;
using BattlePassDay = RKBattlePass::RKBattlePassDay;

// The battle pass. Each day's quests earn coins, and enough coins complete the day. A complete day has a free
// reward, and one for buyers of the premium pass. The functions take a day's number as a text.
//
// A BattlePassPtr shows all changes until the next sync. A pointer to a day is valid until another day is
// added.
class IBattlePassManager {
 public:
  virtual ~IBattlePassManager() = default;

  // Raised with the current pass (or null), or with the pass that has become premium. Not raised for coins.
  TavrekEventWrapper<const BattlePassPtr&> battlePassChanged;

  // If no pass is active, the following functions return null or 0.
  virtual BattlePassPtr current() const = 0;
  virtual const BattlePassDay* currentDay() const = 0;
  virtual std::shared_ptr<Timer> dayTimer() const = 0;
  virtual std::shared_ptr<Timer> remainTimer() = 0;  // until the end of the pass; all views share this timer
  virtual int32_t daysCompleted() const = 0;

  // ---- called when the player receives coins, a day that he bought, or the premium pass
  virtual void AddBattlePassCoins(int32_t delta) = 0;
  virtual void AddPaidDay(std::string_view day, std::string_view passId) = 0;
  virtual void SetPremium(std::string_view battlePassId) = 0;

  // ---- claims. Each works once.

  // Doesn't check whether the day is complete, or whether the player has the premium pass.
  virtual void ClaimDayReward(std::string_view day, bool isPremium) = 0;
  virtual bool CanClaimMainReward(bool isPremReward) const = 0;
  virtual void ClaimMainReward(bool isPrem) = 0;
  // Whether both rewards of today (free and premium) or both final rewards are claimed.
  virtual bool DayRewardsClaimed() const = 0;
  virtual void TryFireCurrentDayRewardsNotifications() = 0;

  // ---- purchases. The pass changes when the server grants what the player has bought.
  virtual bool CanBuyDay(std::string_view day, std::string* errorMessage = nullptr) const = 0;
  virtual void BuyDay(std::string_view day) = 0;
  virtual bool CanBuyPremiumPass() const = 0;
  virtual void BuyPremiumPass() = 0;
  // The product for the premium pass, or for completing a day. Without one, logs an error and returns null.
  virtual std::shared_ptr<payments::ProductWrapper> GetPremPassProduct() const = 0;
  virtual std::shared_ptr<payments::ProductWrapper> GetDayProduct() const = 0;
};

}  // namespace rewards

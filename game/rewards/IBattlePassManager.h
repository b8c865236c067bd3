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

// The battle pass. Each day's quests earn coins, and enough coins complete the day. A complete day has a
// reward on the free track and one on the premium track. A day's tag is its number as a text. A BattlePassPtr
// shows all changes until the next sync replaces the pass, but look up its days anew each time.
class IBattlePassManager {
 public:
  virtual ~IBattlePassManager() = default;

  // Raised with the current pass, which may be null, or with one that has become premium. Not raised for
  // coins.
  TavrekEventWrapper<const BattlePassPtr&> battlePassChanged;

  // While no pass is active these return null or 0.
  virtual BattlePassPtr current() const = 0;
  virtual const BattlePassDay* currentDay() const = 0;
  virtual std::shared_ptr<Timer> dayTimer() const = 0;
  virtual std::shared_ptr<Timer> remainTimer() = 0;  // until the end of the pass; all views share this timer
  virtual int32_t daysCompleted() const = 0;

  // ---- called for rewards: coins for the current day, a day that was bought, the premium track of a pass
  virtual void AddBattlePassCoins(int32_t delta) = 0;
  virtual void AddPaidDay(std::string_view day, std::string_view passId) = 0;
  virtual void SetPremium(std::string_view battlePassId) = 0;

  // ---- claims. Each works once. The caller checks that the day is complete, and that the player has the
  // track.
  virtual void ClaimDayReward(std::string_view day, bool isPremium) = 0;
  virtual bool CanClaimMainReward(bool isPremReward) const = 0;
  virtual void ClaimMainReward(bool isPrem) = 0;
  // Whether both of today's rewards are claimed, or both final ones.
  virtual bool DayRewardsClaimed() const = 0;
  virtual void TryFireCurrentDayRewardsNotifications() = 0;

  // ---- purchases. They change the pass when the server grants the reward for them.
  virtual bool CanBuyDay(std::string_view day, std::string* errorMessage = nullptr) const = 0;
  virtual void BuyDay(std::string_view day) = 0;
  virtual bool CanBuyPremiumPass() const = 0;
  virtual void BuyPremiumPass() = 0;
  // Null, with an error in the log, when the pass has no such offer.
  virtual std::shared_ptr<payments::ProductWrapper> GetPremPassProduct() const = 0;
  virtual std::shared_ptr<payments::ProductWrapper> GetDayProduct() const = 0;
};

}  // namespace rewards

#pragma once

#include <cstdint>
#include <string_view>

namespace rewards {

class IBattlePassManager {
 public:
  virtual ~IBattlePassManager() = default;

  // Of the current pass; 0 without one.
  virtual int32_t daysCompleted() const = 0;

  // Rewards: coins for the current day, a day that was bought, and the premium track of a pass.
  virtual void AddBattlePassCoins(int32_t delta) = 0;
  virtual void AddPaidDay(std::string_view day, std::string_view passId) = 0;
  virtual void SetPremium(std::string_view battlePassId) = 0;
};

}  // namespace rewards

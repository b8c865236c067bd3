#pragma once

#include <string>
#include <string_view>

#include "libs/base/Event.h"
#include "libs/base/OrderedMap.h"

namespace economy {

// Counts how often the player has done certain actions since he began to play. Requirements and quest goals
// use these counters.
class ICounterService {
 public:
  virtual ~ICounterService() = default;
  Event<> UpdateCounters;  // raised when the server has sent all counters

  virtual const OrderedMap<std::string, int64_t>& counters() const = 0;
  // 0 for an unknown name.
  virtual int64_t GetCounter(std::string_view name) const = 0;
  // Adds the absolute value of `value`. The server has its own counters. When it sends them, they replace the
  // client's.
  virtual void AddCounter(std::string_view name, int64_t value) = 0;
};

struct CounterConstants {
  static constexpr std::string_view HiredHeroes = "hired_heroes";
  static constexpr std::string_view InvestTotal = "invest_total";
  static constexpr std::string_view InvestCount = "invest_count";
  static constexpr std::string_view DungeonsCheckPass = "dungeons_check_pass";
  static constexpr std::string_view BattlePassClaimFreeRewards = "battle_pass_claim_day_free";
  static constexpr std::string_view BattlePassClaimPremRewards = "battle_pass_claim_day_premium";
  static constexpr std::string_view GuildCreations = "guild_creations";
  static constexpr std::string_view GuildRenames = "guild_renames";
  static constexpr std::string_view TowerDefenceFinishedTotal = "town_defence_finish";
};

}  // namespace economy

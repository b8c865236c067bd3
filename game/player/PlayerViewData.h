#pragma once

#include <cstdint>
#include <optional>
#include <string>

namespace player {

// The player's own progress, as windows show it.
struct PlayerViewData {
  int32_t nextLevel = 0, currentExp = 0, lvlExp = 0;
};

struct ProfileViewData {
  int32_t level = 0;
  std::string name;
  int64_t uid = 0;
  bool isMineUser = false;
  int32_t prestige = 0, maxCustomers = 0;
  // The next four members are empty until the server has sent them.
  std::optional<int64_t> networth;
  std::optional<double> townProgress;
  std::optional<int32_t> blueprints;
  std::optional<uint64_t> help;
  bool isOnline = false;
  double offlineDuration = 0;  // seconds
  bool isMineGuild = false;
};

}  // namespace player

#pragma once

#include <optional>
#include <string_view>

#include "engine/Math.h"
#include "game/data/Rarity.h"
#include "game/data/Reward.h"

namespace gui {

ENUM(HaloType, int32_t, Common = 0, Uncommon, CommonGold, Rare, Epic, Legendary)

// Chooses the glow behind a reward by its rarity, or else by its type.
struct RewardHaloHelper {
  static HaloType GetHaloType(std::string_view ident, RewardType rewardType, std::optional<Rarity> rarity);
  static HaloType GetHaloType(const Reward& reward);
  static Color GetHaloColor(HaloType haloType);

  // The name of the glowing effect, for SimplePoolManager::Spawn.
  static std::string_view GetEffectName(HaloType haloType);
  static std::string_view GetEffectName(const Reward& reward) { return GetEffectName(GetHaloType(reward)); }
  static std::string_view GetEffectName(std::string_view ident, RewardType rewardType,
                                        std::optional<Rarity> rarity) {
    return GetEffectName(GetHaloType(ident, rewardType, rarity));
  }
};

}  // namespace gui

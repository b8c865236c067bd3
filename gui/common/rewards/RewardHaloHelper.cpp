/*
 * Maps a reward to a HaloType, then uses that value as an index into a table of glow effects and
 * colours. A known rarity decides alone; without one, the reward type decides, and for some types
 * the item's ident as well. The enum and the table must therefore keep the same order and length.
 */
#include "gui/common/rewards/RewardHaloHelper.h"

#include "core/container/LazyInjection.h"
#include "game/data/items/IMiscItemsLibrary.h"
#include "gui/controls/GUISettings.h"
#include "libs/logging/CustomLog.h"

namespace gui {
namespace {

// The effect and colour of each HaloType, in the enum's order.
constexpr struct {
  // The effect names don't follow the HaloType names: Common (0) takes UI_Large_Glow_booster,
  // while UI_Large_Glow_common belongs to CommonGold (2).
  std::string_view effect;
  Color color;
} Halos[] = {{"UI_Large_Glow_booster", Rgb(0xE2D7AA)}, {"UI_Large_Glow_uncommon", Rgb(0xA3FF59)},
             {"UI_Large_Glow_common", Rgb(0xFFEB3F)},  {"UI_Large_Glow_rare", Rgb(0x59A7FF)},
             {"UI_Large_Glow_epic", Rgb(0xDF91FF)},    {"UI_Large_Glow_legendary", Rgb(0xFFEB3F)}};

}  // namespace

HaloType RewardHaloHelper::GetHaloType(std::string_view ident, RewardType rewardType,
                                       std::optional<Rarity> rarity) {
  if (rarity == Rarity::uncommon) return HaloType::Uncommon;
  if (rarity == Rarity::rare) return HaloType::Rare;
  if (rarity == Rarity::epic) return HaloType::Epic;
  if (rarity == Rarity::legendary) return HaloType::Legendary;
  // An empty optional equals none of the values above, so only a rarity without a halo of its own
  // ends here.
  if (rarity) return HaloType::Common;
  switch (rewardType) {
    case RewardType::resource:
      return ident == "hard" ? HaloType::CommonGold : HaloType::Common;
    case RewardType::inv_item:
    case RewardType::reagent:
      return HaloType::Common;
    case RewardType::champion_rank_exp:
    case RewardType::customisation_item:
    case RewardType::map_item:
    case RewardType::external_item:
      return HaloType::Legendary;
    case RewardType::inv_misc: {
      const MiscItemTemplate* item = LazyInjection<IMiscItemsLibrary>()->TryGetValue(ident);
      if (!item) CustomLog::LogWarning("No halo for the unknown item " + std::string(ident));
      // An unknown item is treated like a consumable and gets the Common halo.
      return !item || item->type == MiscType::consumable ? HaloType::Common : HaloType::Legendary;
    }
    default:
      return HaloType::CommonGold;
  }
}

HaloType RewardHaloHelper::GetHaloType(const Reward& reward) {
  return GetHaloType(reward.item, reward.type, reward.itemRarity());
}

Color RewardHaloHelper::GetHaloColor(HaloType haloType) { return Halos[size_t(haloType)].color; }
std::string_view RewardHaloHelper::GetEffectName(HaloType haloType) { return Halos[size_t(haloType)].effect; }

}  // namespace gui

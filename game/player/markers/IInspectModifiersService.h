#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "libs/base/Namespaces.h"
#include "libs/base/Numbers.h"

namespace player {

// How a talent changes a number, for example a price.
struct InspectModifierData {
  double flat = 0, percent = 0;  // 0.05 is five percent

  double GetModifiedValue(double value) const { return (flat + value) * (1 + percent); }
  int32_t GetModifiedValue(int32_t value) const { return ToInt32(GetModifiedValue(double(value))); }
};

// The names of the player's talents. Each exists for every subtype of goods: "bp_talents_energy:sword".
struct InspectModifiers {
  static constexpr std::string_view SellSupply = "bp_talents_sell_supply",
                                    SellEnergy = "bp_talents_sell_energy",
                                    DiscountSellPrice = "bp_talents_discount_sell_price",
                                    QuickCraft = "bp_talents_quick_craft", Energy = "bp_talents_energy",
                                    PlayerExp = "bp_talents_player_exp",
                                    FreeSurcharge = "bp_talents_free_surcharge",
                                    FreeSuggest = "bp_talents_free_suggest",
                                    BonusDiscount = "bp_talents_bonus_discount",
                                    BonusPayMore = "bp_talents_bonus_pay_more";
};

// The bonuses that the player's talents give him when he crafts and sells. The server calculates them.
//
//   if (auto talent = _modifiers.TryGetModifierValue(InspectModifiers::Energy, subtype))
//     energy = talent->GetModifiedValue(energy);
class IInspectModifiersService {
 public:
  virtual ~IInspectModifiersService() = default;
  // Returns nothing if the player doesn't have the talent.
  virtual std::optional<InspectModifierData> TryGetModifierValue(std::string_view name) const = 0;
  std::optional<InspectModifierData> TryGetModifierValue(std::string_view talent,
                                                         std::string_view subtype) const {
    return TryGetModifierValue(std::string(talent).append(":").append(subtype));
  }
};

}  // namespace player

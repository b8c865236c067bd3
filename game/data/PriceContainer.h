#pragma once

#include <optional>
#include <span>
#include <string>
#include <vector>

#include "game/data/AdActionType.h"
#include "game/data/Rarity.h"
#include "game/data/ResourceType.h"
#include "game/data/RewardType.h"
#include "libs/base/Records.h"

namespace data {

// Filters that select items: for each property, the values that are accepted.
using Filters = OrderedMap<std::string, std::vector<std::string>>;

// What the player pays: an amount of one resource or item.
struct PriceContainer {
  RewardType type = RewardType::resource;
  std::string item;  // the name of the resource, reagent or misc item; `Video` or `AutoSkip` for an ad
  // Only for a price in goods: "ident" is the good's name, "min_rarity" the lowest rarity that is accepted.
  std::optional<Filters> filters;
  int64_t count = 0;
  std::optional<AdActionType> adAction;  // set only if the price is paid by watching ads
  FIELDS(type, item, filters, count, UnlessNull(adAction))

  // The `item` of a price that is paid by watching ads. `AutoSkip`: a subscription spares the player the ads.
  static constexpr std::string_view Video = "video", AutoSkip = "auto-skip";

  static PriceContainer FromResource(int64_t count, ResourceType resource);
  static PriceContainer FromResource(int64_t count, std::string name);
  static PriceContainer FromConsumable(int64_t count, std::string miscIdent);
  static PriceContainer FromFreeSoft() { return FromResource(0, ResourceType::soft); }

  bool IsFree() const { return count == 0; }
  // Ignores `filters` and `adAction`.
  bool SameAs(const PriceContainer& other) const {
    return count == other.count && type == other.type && item == other.item;
  }
  bool isSoftPrice() const { return item == "soft"; }
  bool isHardPrice() const { return item == "hard"; }
  // The lowest accepted rarity; 0 (any rarity) if "min_rarity" is invalid.
  Rarity ExtractMinRarity() const;
  std::string Print() const;

  // The sum of the prices. Returns nullopt if there are none, or if they aren't all paid with the same item.
  static std::optional<PriceContainer> Combine(std::span<const PriceContainer> prices);
};

// Null if the list is empty.
inline const PriceContainer* FirstPrice(const std::vector<PriceContainer>& prices) {
  return prices.empty() ? nullptr : &prices.front();
}

}  // namespace data

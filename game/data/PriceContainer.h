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

// What selects things: the texts that will do, by the name of what they are compared with.
using Filters = OrderedMap<std::string, std::vector<std::string>>;

// An amount of one thing that the player pays.
struct PriceContainer {
  RewardType type = RewardType::resource;
  std::string item;  // the name of the resource, reagent or misc item; "video" or "auto-skip" for an ad
  // Which inventory items are accepted: the first text of "ident", and of "min_rarity" if there is one.
  std::optional<Filters> filters;
  int64_t count = 0;
  std::optional<AdActionType> adAction;  // only when it is paid by watching ads
  FIELDS(type, item, filters, count, UnlessNull(adAction))

  // The `item` of a price that is paid by ads: watched, or skipped by a subscriber.
  static constexpr std::string_view Video = "video", AutoSkip = "auto-skip";

  static PriceContainer FromResource(int64_t count, ResourceType resource);
  static PriceContainer FromResource(int64_t count, std::string name);
  static PriceContainer FromConsumable(int64_t count, std::string miscIdent);
  static PriceContainer FromFreeSoft() { return FromResource(0, ResourceType::soft); }

  bool IsFree() const { return count == 0; }
  // Compares all but the filters.
  bool SameAs(const PriceContainer& other) const {
    return count == other.count && type == other.type && item == other.item;
  }
  bool isSoftPrice() const { return item == "soft"; }
  bool isHardPrice() const { return item == "hard"; }
  // The lowest rarity that is accepted: 0, which is any, when the filter can't be read.
  Rarity ExtractMinRarity() const;
  std::string Print() const;

  // The sum of prices that are paid with the same thing. None for others, and for no prices.
  static std::optional<PriceContainer> Combine(std::span<const PriceContainer> prices);
};

// Null when there is none.
inline const PriceContainer* FirstPrice(const std::vector<PriceContainer>& prices) {
  return prices.empty() ? nullptr : &prices.front();
}

}  // namespace data

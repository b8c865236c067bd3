#pragma once

#include <optional>
#include <span>
#include <string>
#include <vector>

#include "game/data/AdActionType.h"
#include "game/data/Rarity.h"
#include "game/data/RewardType.h"
#include "libs/base/Records.h"

namespace data {

// So many of one thing that the player pays.
struct PriceContainer {
  RewardType type = RewardType::resource;
  std::string item;  // the name of the resource, reagent or misc item; "video" or "auto-skip" for an ad
  // Which inventory items will do: the first text of "ident", and of "min_rarity" if there is one.
  std::optional<OrderedMap<std::string, std::vector<std::string>>> filters;
  int64_t count = 0;
  std::optional<AdActionType> adAction;  // only when it is paid by watching ads
  FIELDS(type, item, filters, count, UnlessNull(adAction))

  bool IsFree() const { return count == 0; }
  // Filters don't matter.
  bool SameAs(const PriceContainer& other) const {
    return count == other.count && type == other.type && item == other.item;
  }
  bool isSoftPrice() const { return item == "soft"; }
  bool isHardPrice() const { return item == "hard"; }
  // The lowest rarity that will do: 0, which is any, when the filter can't be read.
  Rarity ExtractMinRarity() const;
  std::string Print() const;

  // The sum of prices that are paid with the same thing. None for others, and for no prices.
  static std::optional<PriceContainer> Combine(std::span<const PriceContainer> prices);
};

}  // namespace data

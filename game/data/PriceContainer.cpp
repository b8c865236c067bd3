/*
 * Builds prices in resources or misc items, reads the rarity limit from a price's filters, and
 * adds up prices that are paid with the same item.
 */
#include "game/data/PriceContainer.h"

#include "core/utils/StringExtensions.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace data {

PriceContainer PriceContainer::FromResource(int64_t count, ResourceType resource) {
  return FromResource(count, NameOf(resource));
}
PriceContainer PriceContainer::FromResource(int64_t count, std::string name) {
  return {.type = RewardType::resource, .item = std::move(name), .count = count};
}
PriceContainer PriceContainer::FromConsumable(int64_t count, std::string miscIdent) {
  return {.type = RewardType::inv_misc, .item = std::move(miscIdent), .count = count};
}

Rarity PriceContainer::ExtractMinRarity() const {
  const std::vector<std::string>* names = filters ? filters->Find("min_rarity") : nullptr;
  // No limit means common, but an invalid name in the next line gives 0, so the two cases can be
  // told apart.
  if (!names || names->empty()) return Rarity::common;
  return tryParseEnum<Rarity>(names->front());
}

std::string PriceContainer::Print() const { return Format("{0} : {1}", item, count); }

std::optional<PriceContainer> PriceContainer::Combine(std::span<const PriceContainer> prices) {
  if (prices.empty()) return std::nullopt;
  // The sum starts as a copy of the first price and keeps its `filters` and `adAction`; those of
  // the later prices are neither compared nor merged.
  PriceContainer sum = prices.front();
  for (const PriceContainer& price : prices.subspan(1)) {
    // 5 soft and 7 soft give 12 soft, but a single price in another item makes the whole result
    // nullopt, not a partial sum.
    if (price.type != sum.type || price.item != sum.item) {
      CustomLog::Log(Format("Unable to combine prices {0} and {1}", sum.Print(), price.Print()));
      return std::nullopt;
    }
    sum.count += price.count;
  }
  return sum;
}

}  // namespace data

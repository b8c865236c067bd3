/*
 * Picks a hero's price by a clamped index: with three prices, index 5 gives the third.
 */
#include "game/data/heroes/CharacterTemplate.h"

#include <algorithm>

namespace data {

const PriceContainer* CharacterTemplate::GetPriceContainer(int32_t index) const {
  return price.empty() ? nullptr : FirstPrice(price[size_t(std::clamp(index, 0, int32_t(price.size()) - 1))]);
}

}  // namespace data

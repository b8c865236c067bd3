/*
 * Defines the rarities as single bits, so that one value can hold several of them.
 */
#pragma once

#include "libs/base/Enums.h"

namespace data {

FLAG_ENUM(Rarity, int32_t, common = 1, uncommon = 2, rare = 4, epic = 8, legendary = 16)

constexpr Rarity GetNextRarity(Rarity rarity) {
  // Doubling moves to the next bit: rare, 4, becomes epic, 8. Legendary stays, since 32 is no
  // rarity.
  return rarity == Rarity::legendary ? rarity : Rarity(int32_t(rarity) * 2);
}

}  // namespace data

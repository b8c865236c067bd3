#pragma once

#include <optional>

#include "game/craft/blueprints/BlueprintItem.h"

namespace craft {

// Calculates the rarity and amount of a product from random numbers between 0 and 100. The server does the
// same with the same numbers, so the results must match exactly. A negative number means that no random
// number was available: the product is then common, and its amount normal.
struct CraftRolls {
  struct ValueWeight {
    Rarity value;
    int32_t weight;
  };

  // Each rarity covers a share of the range according to its weight; the most common one covers the lowest
  // numbers. Returns nullopt if no rarity covers `random`.
  static std::optional<Rarity> TakeWeights(std::vector<ValueWeight> weights, int32_t random);

  static Rarity RollRarity(const BlueprintItem& blueprint, int32_t random);
  static int32_t RollAmount(const BlueprintItem& blueprint, int32_t random);
};

}  // namespace craft

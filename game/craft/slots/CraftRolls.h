#pragma once

#include <optional>

#include "game/craft/blueprints/BlueprintItem.h"

namespace craft {

// Calculates a product's rarity and amount from random numbers between 0 and 100. The server calculates them
// from the same numbers, and both results must be equal. If no random number was available, `random` is
// negative: the product is then common, and its amount is the blueprint's baseCount().
struct CraftRolls {
  struct ValueWeight {
    Rarity value;
    int32_t weight;
  };

  // Divides the numbers from 0 to 100 among the rarities by their weights, the most common rarity first.
  // Returns the rarity that has the number `random`, or nullopt.
  static std::optional<Rarity> TakeWeights(std::vector<ValueWeight> weights, int32_t random);

  static Rarity RollRarity(const BlueprintItem& blueprint, int32_t random);
  static int32_t RollAmount(const BlueprintItem& blueprint, int32_t random);
};

}  // namespace craft

#pragma once

#include <optional>

#include "game/craft/blueprints/BlueprintItem.h"

namespace craft {

// What a craft turns out to be. The server works the same out from the same numbers, 0 to 100, so the
// arithmetic is a contract. A number below 0 means that the pool had none: the product is plain.
struct CraftRolls {
  struct ValueWeight {
    Rarity value;
    int32_t weight;
  };

  // Each rarity covers its share of the numbers, the commonest the lowest ones. None when `random` falls to
  // none of them.
  static std::optional<Rarity> TakeWeights(std::vector<ValueWeight> weights, int32_t random);

  static Rarity RollRarity(const BlueprintItem& blueprint, int32_t random);
  static int32_t RollAmount(const BlueprintItem& blueprint, int32_t random);
};

}  // namespace craft

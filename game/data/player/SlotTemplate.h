#pragma once

#include <vector>

#include "game/data/PriceContainer.h"
#include "game/data/Requirement.h"
#include "game/data/library/LibraryEntry.h"

namespace data {

struct SlotLevel {
  std::vector<PriceContainer> hard_price, price;  // the price of reaching this level
  int32_t size = 0;                               // the number of slots at this level
  std::vector<Requirement> reqs;
  FIELDS(hard_price, price, size, reqs)

  const PriceContainer* firstHardPrice() const { return FirstPrice(hard_price); }
  const PriceContainer* firstPrice() const { return FirstPrice(price); }
};

// The slots that the player can buy, with a record for each kind: "heroes", "dungeon_runs" and "craft".
struct SlotTemplate : LibraryEntry {
  OrderedMap<int32_t, SlotLevel> levels;
  FIELDS(levels)
};

}  // namespace data

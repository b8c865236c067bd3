#pragma once

#include "game/data/items/MiscItemTemplate.h"

namespace inventory {

// A kind of loot box in a list: how many the player has, and how many keys that open it.
struct LootboxViewModel {
  const MiscItemTemplate* template_ = nullptr;
  int32_t boxCount = 0, keyCount = 0;

  // The price of opening the box without a key, in hard currency.
  int64_t hardPrice() const {
    const PriceContainer* price =
        template_->boosterExtra ? FirstPrice(template_->boosterExtra->hard_price) : nullptr;
    return price ? price->count : 0;
  }
};

}  // namespace inventory

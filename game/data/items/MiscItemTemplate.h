#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/data/PriceContainer.h"
#include "game/data/heroes/HeroEnums.h"
#include "game/data/items/ItemEnums.h"
#include "game/data/library/LibraryEntry.h"

namespace data {

// How a loot box is opened: with one of its keys, or for its price.
struct BoosterExtras {
  std::vector<std::string> keys;
  std::vector<PriceContainer> hard_price;
  FIELDS(keys, hard_price)
};

struct ConsumableExtras {
  ConsumableType type = ConsumableType::none;
  std::optional<SkillScope> scope;
  OrderedMap<std::string, Json> args;
  FIELDS(type, scope, args)
};

// A consumable, a loot box or its key.
struct MiscItemTemplate : LibraryEntry {
  struct Client {
    std::string description, title, tooltip_description;
    FIELDS(description, title, tooltip_description)
  };

  MiscType type = MiscType::consumable;
  Client client;
  std::string ident;
  Json extra;
  bool hidden = false;
  FIELDS(type, client, ident, extra, hidden)

  // `extra`, as the item's type reads it. A key has neither.
  std::optional<ConsumableExtras> consumableExtra;
  std::optional<BoosterExtras> boosterExtra;
  void AfterRead();
};

}  // namespace data

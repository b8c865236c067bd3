#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/data/PriceContainer.h"
#include "game/data/heroes/HeroEnums.h"
#include "game/data/items/ItemEnums.h"
#include "game/data/library/LibraryEntry.h"

namespace data {

// The ways to open a loot box: with one of `keys`, or for `hard_price`.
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

  // The parsed `extra` of a consumable or of a loot box.
  std::optional<ConsumableExtras> consumableExtra;
  std::optional<BoosterExtras> boosterExtra;
  void AfterRead();
};

}  // namespace data

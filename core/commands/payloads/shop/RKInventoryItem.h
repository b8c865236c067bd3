#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/data/Rarity.h"
#include "libs/base/Records.h"

namespace data {
struct InventoryItemTemplate;
}

namespace payloads {

// A stack of identical items: in the inventory, in a showcase or on a hero.
struct RKInventoryItem {
  std::string subtype, type, ident;
  double last_adding_time = 0;
  int32_t tier = 0, locked = 0;
  std::optional<std::vector<std::string>> enchant, socket;  // only the first entry of each is used
  std::string rarity;
  int32_t count = 0;
  FIELDS(subtype, type, ident, last_adding_time, tier, locked, enchant, socket, rarity, count)

  // Returns none, and logs an error, if the text isn't exactly the name of a rarity.
  std::optional<Rarity> rarityEnum() const;
  // Makes a stack for a request. An empty text means no enchantment, or no socket.
  static RKInventoryItem From(const InventoryItemTemplate& item, Rarity rarity, int32_t count,
                              std::string enchant = {}, std::string socket = {});
};

}  // namespace payloads

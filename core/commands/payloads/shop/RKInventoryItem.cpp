/*
 * Bridges the item stack that messages carry and the game's own types. A stack is built from an
 * item's template with its rarity written as a name, and that name is looked up again when the
 * enum is needed.
 */
#include "core/commands/payloads/shop/RKInventoryItem.h"

#include "game/data/items/InventoryItemTemplate.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace payloads {
namespace {

// An empty text becomes none, not a list that holds one empty entry.
std::optional<std::vector<std::string>> ListOfOne(std::string text) {
  if (text.empty()) return std::nullopt;
  return std::vector{std::move(text)};
}

}  // namespace

std::optional<Rarity> RKInventoryItem::rarityEnum() const {
  for (const EnumTable::Entry& entry : EnumTableFor<Rarity>().entries())
    if (entry.name == rarity) return Rarity(entry.value);
  CustomLog::LogError(Format("\"{0}\", the rarity of {1}, is unknown", rarity, ident));
  return std::nullopt;
}

RKInventoryItem RKInventoryItem::From(const InventoryItemTemplate& item, Rarity rarity, int32_t count,
                                      std::string enchant, std::string socket) {
  // `last_adding_time` and `locked` aren't set here, so they keep their default of 0.
  return {.subtype = item.subtype,
          .type = item.type,
          .ident = item.ident,
          .tier = item.tier,
          .enchant = ListOfOne(std::move(enchant)),
          .socket = ListOfOne(std::move(socket)),
          .rarity = NameOf(rarity),
          .count = count};
}

}  // namespace payloads

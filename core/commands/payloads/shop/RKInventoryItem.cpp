#include "core/commands/payloads/shop/RKInventoryItem.h"

#include "libs/base/Text.h"

namespace payloads {
namespace {

std::optional<std::vector<std::string>> ListOfOne(std::string text) {
  if (text.empty()) return std::nullopt;
  return std::vector{std::move(text)};
}

}  // namespace

Rarity RKInventoryItem::rarityEnum() const {
  for (const EnumTable::Entry& entry : EnumTableFor<Rarity>().entries())
    if (entry.name == rarity) return Rarity(entry.value);
  throw FormatError(Format("\"{0}\" is no rarity", rarity));
}

void RKInventoryItem::SetEnchant(std::string text) { enchant = ListOfOne(std::move(text)); }

void RKInventoryItem::SetSocket(std::string text) { socket = ListOfOne(std::move(text)); }

}  // namespace payloads

/*
 * Converts the item of a deal from its message form, where the rarity is a name.
 */
#include "core/commands/payloads/shop/CustomerItem.h"

namespace payloads {

CustomerItem CustomerItem::From(const std::optional<RKCustomerItem>& item) {
  if (!item) return {};
  // An unknown rarity name becomes 0, while ident and count are kept.
  return {item->ident, ParseEnum<Rarity>(item->rarity).value_or(Rarity{}), item->count};
}

}  // namespace payloads

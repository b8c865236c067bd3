#pragma once

#include <optional>
#include <string>

#include "game/data/Rarity.h"
#include "libs/base/Records.h"

namespace payloads {

// The item that a deal is about, as it travels.
struct RKCustomerItem {
  std::string ident, rarity;
  int32_t count = 0;
  FIELDS(ident, rarity, count)
};

// The same as the client uses it.
struct CustomerItem {
  std::string ident;
  Rarity rarity{};  // none, unless it has a known name
  int32_t count = 0;

  static CustomerItem From(const std::optional<RKCustomerItem>& item);
  RKCustomerItem ToRKCustomerItem() const { return {ident, NameOf(rarity), count}; }
};

}  // namespace payloads

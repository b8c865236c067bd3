#pragma once

#include <optional>
#include <string>

#include "game/data/Rarity.h"
#include "libs/base/Records.h"

namespace payloads {

// The item of a deal, in messages to and from the server.
struct RKCustomerItem {
  std::string ident, rarity;
  int32_t count = 0;
  FIELDS(ident, rarity, count)
};

// The item of a deal, with its rarity as an enumeration.
struct CustomerItem {
  std::string ident;
  Rarity rarity{};  // 0, which is no rarity, if the name is unknown
  int32_t count = 0;

  static CustomerItem From(const std::optional<RKCustomerItem>& item);
  RKCustomerItem ToRKCustomerItem() const { return {ident, NameOf(rarity), count}; }
};

}  // namespace payloads

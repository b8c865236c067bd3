#pragma once

#include <optional>
#include <string>

#include "game/data/Rarity.h"
#include "libs/base/Records.h"

namespace payloads {

// The item of a deal, as it is sent to the server and back.
struct RKCustomerItem {
  std::string ident, rarity;
  int32_t count = 0;
  FIELDS(ident, rarity, count)
};

// The item of a deal, as the client uses it.
struct CustomerItem {
  std::string ident;
  Rarity rarity{};  // the default value if the name is unknown
  int32_t count = 0;

  static CustomerItem From(const std::optional<RKCustomerItem>& item);
  RKCustomerItem ToRKCustomerItem() const { return {ident, NameOf(rarity), count}; }
};

}  // namespace payloads

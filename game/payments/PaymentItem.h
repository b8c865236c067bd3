#pragma once

#include <cstdint>
#include <string>

#include "libs/base/Namespaces.h"

namespace payments {

// What the game needs to know of something that the store sells.
struct PaymentItem {
  std::string product, sku;  // the names that the backend and the store have for it
  double price = 0;          // in dollars
  double localPrice = 0;     // what this player pays, in `currency`
  std::string currency;
  int64_t quantity = 0;
};

}  // namespace payments

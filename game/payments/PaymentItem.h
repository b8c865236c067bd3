#pragma once

#include <cstdint>
#include <string>

#include "libs/base/Namespaces.h"

namespace payments {

// A product that the store sells.
struct PaymentItem {
  std::string product, sku;  // the product's names in the backend and in the store
  double price = 0;          // in dollars
  double localPrice = 0;     // what this player pays, in `currency`
  std::string currency;
  int64_t quantity = 0;
};

}  // namespace payments

#pragma once

#include <string>

#include "libs/base/Json.h"
#include "libs/base/Namespaces.h"

namespace social_sdk {

// Turns the receipt of a store into what the backend wants to see.
struct EngineIapReceiptParser {
  // Returns null on a platform without a store. An incomplete receipt raises an error that doesn't quote it.
  static Json Parse(const std::string& receipt);
};

}  // namespace social_sdk

#pragma once

#include <string>

#include "libs/base/Json.h"
#include "libs/base/Namespaces.h"

namespace social_sdk {

// Converts the receipt of a store into the JSON that the backend expects.
struct EngineIapReceiptParser {
  // Returns null on a platform without a store. Errors don't quote the receipt, because they are logged.
  static Json Parse(const std::string& receipt);
};

}  // namespace social_sdk

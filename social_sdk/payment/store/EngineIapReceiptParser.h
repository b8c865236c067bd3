#pragma once

#include <string>

#include "libs/base/Json.h"
#include "libs/base/Namespaces.h"

namespace social_sdk {

// Converts the receipt of a store into the JSON that the backend expects.
struct EngineIapReceiptParser {
  // Returns null on a platform without a store. If the receipt can't be read, raises an error whose text
  // doesn't contain the receipt, because errors are logged.
  static Json Parse(const std::string& receipt);
};

}  // namespace social_sdk

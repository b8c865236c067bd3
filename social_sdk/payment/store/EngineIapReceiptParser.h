#pragma once

#include <string>

#include "libs/base/Json.h"
#include "libs/base/Namespaces.h"

namespace social_sdk {

// Turns the receipt of a store into what the backend wants to see.
struct EngineIapReceiptParser {
  // Null on a platform without a store. A receipt that lacks something raises an error, which doesn't quote
  // it.
  static Json Parse(const std::string& receipt);
};

}  // namespace social_sdk

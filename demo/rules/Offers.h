#pragma once

#include <string>

#include "libs/base/Json.h"
#include "libs/base/Namespaces.h"

namespace demo {

// The account service's command to the town that it has accepted a receipt: {"order": …, "sku": …}.
inline constexpr std::string_view PaidCommand = "town.paid";

// Each offer is a product of its own in the store, so a receipt alone tells what was bought. Empty for an
// offer that costs no money.
inline std::string SkuOfOffer(const std::string& ident, const Json& plan) {
  return plan["dollars"].isNull() ? "" : "town." + ident + "." + plan["dollars"].ToText();
}

// Also true when the offer has another price by now.
inline bool IsSkuOfOffer(const std::string& sku, const std::string& ident) {
  return sku.substr(0, sku.rfind('.')) == "town." + ident;
}

}  // namespace demo

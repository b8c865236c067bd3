#pragma once

#include <string>

#include "libs/base/Json.h"
#include "libs/base/Namespaces.h"

namespace demo {

// The account service's command to the back ends about an accepted receipt: {"order": …, "sku": …}.
inline constexpr std::string_view PaidCommand = "town.paid";

// The id of the offer's product in the store. Each offer has its own, so that a receipt says which one was
// bought. Empty if it isn't sold for real money.
inline std::string SkuOfOffer(const std::string& ident, const Json& plan) {
  return plan["dollars"].isNull() ? "" : "town." + ident + "." + plan["dollars"].ToText();
}

// Whether the product belongs to this offer, even if the offer's price has changed since.
inline bool IsSkuOfOffer(const std::string& sku, const std::string& ident) {
  return sku.substr(0, sku.rfind('.')) == "town." + ident;
}

}  // namespace demo

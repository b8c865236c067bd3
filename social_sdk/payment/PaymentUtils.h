#pragma once

#include <functional>

#include "social_sdk/payment/PaymentRecords.h"

namespace social_sdk {

// Finds prices for ways to pay that have no store to ask. The backend lists the prices by tiers.
struct PaymentUtils {
  // Describes one product. Returns null if the product shall be left out.
  using Converter =
      std::function<SKUInfoPtr(const std::string& sku, const std::string& priceText, float price)>;

  // Returns "tier.5" for "com.game.pack.5".
  static std::string SkuToTier(const std::string& sku) { return "tier." + sku.substr(sku.rfind('.') + 1); }
  static RequestSKUResult GetSkuArrayFromProducts(const std::vector<std::string>& skus, const Json& products,
                                                  const std::string& currency, const Converter& converter);
};

}  // namespace social_sdk

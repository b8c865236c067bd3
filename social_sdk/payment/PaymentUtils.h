#pragma once

#include <functional>

#include "social_sdk/payment/PaymentRecords.h"

namespace social_sdk {

// Finds products' prices without a store, in the backend's list PayService::products.
struct PaymentUtils {
  // Makes the description of one product, or returns null to leave the product out.
  using Converter =
      std::function<SKUInfoPtr(const std::string& sku, const std::string& priceText, float price)>;

  // Returns "tier.5" for "com.game.pack.5".
  static std::string SkuToTier(const std::string& sku) { return "tier." + sku.substr(sku.rfind('.') + 1); }
  static RequestSKUResult GetSkuArrayFromProducts(const std::vector<std::string>& skus, const Json& products,
                                                  const std::string& currency, const Converter& converter);
};

}  // namespace social_sdk

/*
 * Builds a product list from the backend's price tiers, leaving out repeated skus and products
 * whose price can't be read.
 */
#include "social_sdk/payment/PaymentUtils.h"

#include <set>

#include "libs/base/Text.h"

namespace social_sdk {

RequestSKUResult PaymentUtils::GetSkuArrayFromProducts(const std::vector<std::string>& skus,
                                                       const Json& products, const std::string& currency,
                                                       const Converter& converter) {
  const Json& tiers = products[currency];
  // An empty sku list succeeds with no products, even if the currency has no tiers.
  if (!skus.empty() && !tiers.isObject())
    return {.errorMessage = "Check your payment service config. No tiers for " + currency};
  RequestSKUResult result{.success = true};
  std::set<std::string> seen;
  for (const std::string& sku : skus) {
    std::string text = Tools::PlainText(tiers[SkuToTier(sku)]);
    // Commas are taken as thousands separators: "1,299.00" is read as 1299, while the converter
    // still gets the text with its comma.
    std::optional<float> price = ParseNumber<float>(ReplaceAll(text, ",", ""));
    if (!price || !seen.insert(sku).second) continue;
    if (SKUInfoPtr details = converter(sku, text, *price)) result.skus.push_back(std::move(details));
  }
  return result;
}

}  // namespace social_sdk

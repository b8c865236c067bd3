/*
 * Imitates the billing plug-in without a store, answering each request through the events of the
 * interface. init raises its event before it returns, so listeners must be added first. Inventory
 * queries, purchases and consumption answer after answerTime, the last two with
 * purchaseFailedEvent and NotSupported.
 */
#include "social_sdk/payment/plugin/EditorGooglePaymentController.h"

#include "libs/tasks/BrambleTasksUtilities.h"
#include "social_sdk/common/Log.h"
#include "social_sdk/payment/store/EngineIapRecords.h"

namespace social_sdk {

namespace {

constexpr TimeSpan answerTime = 1s;

// Makes a product whose price is the number at its id's end: "gems.4.99" costs 99. Null if there is none.
SKUInfoPtr EmulatorSKU(const std::string& sku, const std::string& currency) {
  size_t dot = sku.find_last_not_of("0123456789");
  // For "gems.4.99" the last non-digit is the second dot, so "99" is parsed. "gems" ends in a
  // letter and an id of digits alone gives npos, so neither has a price.
  std::optional<int32_t> price =
      dot != sku.npos && sku[dot] == '.' ? ParseNumber<int32_t>(sku.substr(dot + 1)) : std::nullopt;
  if (!price) return nullptr;
  return std::make_shared<EngineIapSkuInfo>(
      EngineIapSkuInfo::Values{.price = std::to_string(*price),
                               .description = "Mock SKU for " + sku,
                               .productId = sku,
                               .priceCurrencyCode = currency,
                               .priceAmountMicros = *price * int64_t(1'000'000)});
}

}  // namespace

void EditorGooglePaymentController::Trace(std::string_view operation) const {
  Log::Trace("{0}.{1}()", ClassName(*this), operation);
}

void EditorGooglePaymentController::init(const std::string&) {
  Trace("init");
  billingSupportedEvent.Raise();
}

void EditorGooglePaymentController::queryInventory(const std::vector<std::string>& skus) {
  Log::Trace("{0}.queryInventory( skus:{1} )", ClassName(*this), Join(skus, ", "));
  // The list is copied into the callback because the caller's vector may be gone when the delay
  // ends. Ids without a price are left out of the answer, which still counts as a success.
  BrambleTasksUtilities::Delay(answerTime).Done(this, [this, skus] {
    std::vector<SKUInfoPtr> details;
    for (const std::string& sku : skus)
      if (SKUInfoPtr one = EmulatorSKU(sku, _provider ? _provider->service().defaultCurrency : ""))
        details.push_back(one);
    queryInventorySucceededEvent.Raise({}, details);
  });
}

void EditorGooglePaymentController::Refuse(std::string_view operation) {
  Trace(operation);
  BrambleTasksUtilities::Delay(answerTime).Done(this, [this] {
    purchaseFailedEvent.Raise("Purchase not supported in Editor mode", NotSupported);
  });
}

}  // namespace social_sdk

#pragma once

#include "libs/base/Event.h"
#include "social_sdk/payment/PaymentRecords.h"

namespace social_sdk {

ENUM(GooglePurchaseStateWrapper, int32_t, Purchased = 0, Canceled, Refunded)

// A purchase as the billing plug-in reports it. The backend gets the same fields.
struct GooglePurchase {
  std::string packageName, orderId, productId, developerPayload, itemType;
  int64_t purchaseTime = 0;
  GooglePurchaseStateWrapper purchaseState{};
  std::string purchaseToken, signature, originalJson;
  FIELDS(packageName, orderId, productId, developerPayload, itemType, purchaseTime, purchaseState,
         purchaseToken, signature, originalJson)
};

// The phone's billing plug-in. The events tell the results of the functions.
class IGooglePaymentController : public Tracked {
 public:
  static constexpr int32_t BadResponse = -1002, UserCancelled = -1005, NotSupported = 666;
  virtual ~IGooglePaymentController() = default;

  Event<> billingSupportedEvent;
  Event<const std::string&> billingNotSupportedEvent, queryInventoryFailedEvent, consumePurchaseFailedEvent;
  // The first argument is the list of purchases that aren't consumed yet.
  Event<const std::vector<GooglePurchase>&, const std::vector<SKUInfoPtr>&> queryInventorySucceededEvent;
  Event<const GooglePurchase&> purchaseSucceededEvent, consumePurchaseSucceededEvent;
  Event<const std::string&, int32_t /* response */> purchaseFailedEvent;

  virtual void enableLogging(bool isOn) = 0;
  virtual void init(const std::string& key) = 0;
  virtual void unbindService() = 0;
  virtual bool areSubscriptionsSupported() = 0;
  virtual void queryInventory(const std::vector<std::string>& skus) = 0;
  virtual void purchaseProduct(const std::string& sku, const std::string& developerPayload) = 0;
  virtual void consumeProduct(const std::string& sku) = 0;
  virtual void consumeProducts(const std::vector<std::string>& skus) = 0;
};

}  // namespace social_sdk

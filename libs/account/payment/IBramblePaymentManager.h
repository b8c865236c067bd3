#pragma once

#include "libs/account/payment/BramblePaymentItem.h"
#include "libs/base/Cancellation.h"
#include "libs/base/Event.h"
#include "libs/tasks/IBrambleTask.h"

namespace account {

class BramblePaymentException : public Error {
 public:
  using Error::Error;
};

struct LoadInfoResult {
  bool Success = false;
  std::string ErrorText;
  bool LocalCurrencyAppliedSuccessfully = false;  // false if the store's prices are missing
  std::vector<std::string> MissingSKUs;           // removed from the catalogue: the store doesn't sell them
};

struct BuyResult {
  std::optional<social_sdk::PaymentResponse> Response;

  bool Success() const { return Response && Response->status == social_sdk::PaymentResponseStatus::SUCCESS; }
  std::string ErrorText() const { return Response && Response->error ? Response->error->message : ""; }
};

// Loads what can be bought for real money, and buys it. Until the player is logged in and the backend has
// named a way to pay, all calls fail with a BramblePaymentException.
class IBramblePaymentManager : public Tracked {
 public:
  using HttpArgs = OrderedMap<std::string, std::string>;
  virtual ~IBramblePaymentManager() = default;

  // Loads the catalogue into `Social.Payment` of the server data, with the store's prices.
  virtual IBrambleTask<LoadInfoResult> LoadInfo(HttpArgs extraHttpArgs = {},
                                                CancellationToken token = {}) = 0;
  // `extraData` goes to the backend with the purchase.
  virtual IBrambleTask<BuyResult> Buy(BramblePaymentItemPtr item, Json extraData = {},
                                      CancellationToken token = {}) = 0;
  virtual bool CheckItemStoreIsAvailable(const BramblePaymentItem* item) = 0;

  Event<const std::string& /* sku */, bool /* available */, const std::string& /* error */>
      StoreItemAvailableToPurchaseChanged;
  Event<const social_sdk::ItemPurchaseSucceededData&> ItemPurchaseSucceeded;
};

}  // namespace account

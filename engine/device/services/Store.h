#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "libs/base/Enums.h"
#include "libs/base/Errors.h"
#include "libs/base/Event.h"
#include "libs/base/Records.h"

namespace engine {

ENUM(StoreProductType, int32_t, Consumable = 0, NonConsumable, Subscription)

ENUM(StoreStartFailure, int32_t, PurchasingUnavailable, NoProductsAvailable, AppNotKnown)
ENUM(StorePurchaseFailure, int32_t, PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable,
     SignatureInvalid, UserCancelled, PaymentDeclined, DuplicateTransaction, Unknown)

// Something that the store sells for money.
struct StoreProduct {
  std::string id;
  StoreProductType type = StoreProductType::Consumable;
  std::string title, description;
  std::string currency;     // "USD"
  int64_t priceMicros = 0;  // in millionths of the currency
  bool isAvailable = true;

  // Set while a purchase of this product isn't confirmed yet; otherwise empty.
  std::string transactionId, receipt;
  bool isDeferred = false;  // the payment is still to be made outside the game
};

// The store of the device. A paid purchase stays open until it is confirmed: each start and each fetch of
// products reports it again, even after a restart of the program. All answers come in a later frame.
class Store {
 public:
  // Starts the services that the store is based on. Call it first.
  void StartOnlineServices(const std::string& environment, std::function<void(const ErrorPtr& error)> answer);
  // Answered by onStarted or onStartFailed.
  void Start(const std::vector<std::string>& productIds);
  void FetchProducts(const std::vector<std::string>& productIds,
                     std::function<void(const std::optional<StoreStartFailure>& failure)> answer);

  const std::vector<StoreProduct>& products() const { return _products; }
  const StoreProduct* Find(std::string_view id) const;  // null when the store doesn't know it

  // The id is written into the receipts of the next purchases.
  void SetAccountId(std::string id) { _accountId = std::move(id); }
  // Answered by onPurchased, onPurchaseFailed or onDeferred.
  void Purchase(std::string productId);
  void Confirm(std::string_view productId);

  Event<> onStarted;
  Event<StoreStartFailure> onStartFailed;
  Event<const StoreProduct&> onPurchased, onDeferred;
  Event<const StoreProduct&, StorePurchaseFailure> onPurchaseFailed;
  Event<> onDisconnected;  // the start failed, for example because the device has no account
  Event<int /* tries */> onProductsFailed;

  // This store is simulated and takes no money. It sells all products whose id ends in a dot and a whole
  // number. The price is a cent below that number.
  std::optional<StoreStartFailure> startFailure;
  MEMBER_ENUM(Outcome, int32_t, bought, cancelled, failed, deferred, asked)
  Outcome outcome = Outcome::bought;  // `asked`: a dialog lets the player decide
  void PayDeferred(std::string_view productId);

 private:
  struct OpenPurchase {
    std::string productId, transactionId, receipt;
    bool deferred = false;
    FIELDS(productId, transactionId, receipt, deferred)
  };
  void AddProducts(std::vector<std::string> ids);
  void Finish(const std::string& productId, Outcome outcome);
  void ShowOpenPurchases();
  void ReportOpenPurchases();
  std::string Receipt(const std::string& productId, const std::string& transactionId) const;
  std::vector<OpenPurchase> Load();
  void Save();

  std::vector<StoreProduct> _products;
  std::vector<Json> _unread;  // open purchases of another version, which stay in the file
  std::vector<OpenPurchase> _open = Load();
  std::string _accountId;
};

Store& TheStore();

}  // namespace engine

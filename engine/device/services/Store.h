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

struct StoreProduct {
  std::string id;
  StoreProductType type = StoreProductType::Consumable;
  std::string title, description;
  std::string currency;     // "USD"
  int64_t priceMicros = 0;  // in millionths of the currency
  bool isAvailable = true;

  // Of a purchase that the game hasn't confirmed yet (Store::Confirm); otherwise empty.
  std::string transactionId, receipt;
  bool isDeferred = false;  // the player still has to pay for that purchase, outside the game
};

// The store of the device. All answers come in a later frame. The game must call Confirm for each paid
// purchase. Until then, each Start and FetchProducts raises onPurchased for it again, even after a restart.
class Store {
 public:
  // Starts the services that the store needs. Call this before Start.
  void StartOnlineServices(const std::string& environment, std::function<void(const ErrorPtr& error)> answer);
  // Raises onStarted or onStartFailed in a later frame.
  void Start(const std::vector<std::string>& productIds);
  void FetchProducts(const std::vector<std::string>& productIds,
                     std::function<void(const std::optional<StoreStartFailure>& failure)> answer);

  const std::vector<StoreProduct>& products() const { return _products; }
  const StoreProduct* Find(std::string_view id) const;  // null if the store has no such product

  // The id of the player's account is written into the receipts of later purchases.
  void SetAccountId(std::string id) { _accountId = std::move(id); }
  // Raises onPurchased, onPurchaseFailed or onDeferred in a later frame.
  void Purchase(std::string productId);
  void Confirm(std::string_view productId);

  Event<> onStarted;
  Event<StoreStartFailure> onStartFailed;
  Event<const StoreProduct&> onPurchased, onDeferred;
  Event<const StoreProduct&, StorePurchaseFailure> onPurchaseFailed;
  Event<> onDisconnected;  // the store can't be reached, for example because the device has no account
  Event<int /* tries */> onProductsFailed;

  // This store is simulated and takes no money. It sells every product whose id ends with a price:
  // "town.gems.5" costs 4.99 USD.

  // If this is set, Start and FetchProducts fail and report this reason.
  std::optional<StoreStartFailure> startFailure;
  MEMBER_ENUM(Outcome, int32_t, bought, cancelled, failed, deferred, asked)
  Outcome outcome = Outcome::bought;  // `asked`: a dialog lets the player buy or cancel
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
  // Open purchases that this version can't read. Save keeps them in the file.
  std::vector<Json> _unread;
  std::vector<OpenPurchase> _open = Load();
  std::string _accountId;
};

Store& TheStore();

}  // namespace engine

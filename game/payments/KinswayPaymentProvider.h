/*
 * Declares the provider that offers the account client's catalogue and payments through the game's
 * store interface, with one shared load for callers that wait at the same time.
 */
#pragma once

#include "game/payments/IPlatformPaymentProvider.h"
#include "libs/account/payment/IBramblePaymentManager.h"
#include "libs/account/payment/PaymentData.h"

namespace core {
class IKinswayConnect;
}

namespace payments {

// Buys products through the account client (`libs/account`). Loads their list again after each login.
class KinswayPaymentProvider final : public IPlatformPaymentProvider, public Tracked {
 public:
  explicit KinswayPaymentProvider(IKinswayConnect& kinswayConnect) : _kinsway(kinswayConnect) {}

  IBrambleTask<bool> Initialize() override;
  void Reset() override;
  bool isInitialized() const override { return _initialized; }
  std::optional<PaymentItem> GetProductItem(const std::string& productName,
                                            const std::string& productId) const override;
  IBrambleTask<bool> BuyProduct(std::string offerIdent, uint32_t offerUid, std::string productName,
                                std::string productId) override;
  IBrambleTask<bool> BuyTestProduct() override;

 private:
  void TakeProducts();
  account::BramblePaymentItemPtr FindItem(const std::string& productName, const std::string& productId) const;

  IKinswayConnect& _kinsway;
  // Null until a load's products are taken. After Reset the map remains, but is empty.
  std::shared_ptr<account::PaymentData::ProductsByName> _products;  // filled by `libs/account`
  IBrambleTask<account::LoadInfoResult> _initTask;                  // set while the products are loading
  // True once a load has succeeded and the store's prices were applied. A load without prices
  // leaves it false, so that loading can be repeated.
  bool _initialized = false;
};

}  // namespace payments

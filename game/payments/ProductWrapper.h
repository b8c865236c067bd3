#pragma once

#include <memory>
#include <optional>
#include <string>

#include "core/commands/payloads/store/RKOfferItem.h"
#include "game/payments/PaymentItem.h"

namespace payments {

using OfferPtr = std::shared_ptr<const RKOfferItem>;

// An offer with its price for this player. HasPaymentItem tells whether the store sells the offer for money.
class ProductWrapper {
 public:
  explicit ProductWrapper(OfferPtr offerItem, std::optional<PaymentItem> paymentItem = {},
                          std::string currencySymbol = {})
      : _offerItem(std::move(offerItem)),
        _paymentItem(std::move(paymentItem)),
        _currencySymbol(std::move(currencySymbol)) {}
  virtual ~ProductWrapper() = default;

  const RKOfferItem& offerItem() const { return *_offerItem; }
  const std::string& ident() const { return _offerItem->ident; }
  const std::vector<Reward>& contents() const { return _offerItem->contents; }
  const RKOfferItem::ClientData& clientData() const { return _offerItem->client; }
  // The data for the offer's layout, or null if it isn't a `Meta`.
  template <class Meta>
  const Meta* meta() const {
    return clientData().layout ? clientData().layout->meta.As<Meta>() : nullptr;
  }

  bool HasPaymentItem() const { return _paymentItem.has_value(); }
  virtual double price() const { return _paymentItem ? _paymentItem->localPrice : 0; }
  std::string currency() const { return _paymentItem ? _paymentItem->currency : ""; }
  const std::string& currencySymbol() const { return _currencySymbol; }

 private:
  OfferPtr _offerItem;
  std::optional<PaymentItem> _paymentItem;
  std::string _currencySymbol;
};
using ProductPtr = std::shared_ptr<ProductWrapper>;

// An offer that is paid for with a currency of the game.
class InnerProductWrapper final : public ProductWrapper {
 public:
  using ProductWrapper::ProductWrapper;
  double price() const override { return offerItem().price.empty() ? 0 : double(offerItem().price[0].count); }
};

// A pair of offers, of which the player can buy only one.
class DoubleProductWrapper final : public ProductWrapper {
 public:
  DoubleProductWrapper(OfferPtr offerItem, ProductPtr main, ProductPtr additional)
      : ProductWrapper(std::move(offerItem)),
        mainOffer(std::move(main)),
        additionalOffer(std::move(additional)) {}

  const ProductPtr mainOffer, additionalOffer;
  bool IsValid() const { return mainOffer && additionalOffer; }
};

}  // namespace payments

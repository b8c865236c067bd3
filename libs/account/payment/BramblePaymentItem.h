#pragma once

#include "libs/base/Text.h"
#include "social_sdk/payment/PaymentRecords.h"

namespace account {

struct BramblePaymentCurrency {
  std::string Id;
  double ExchangeRate = 1;  // the price of one unit of this currency, in the catalogue's currency

  // Whether this is the virtual currency of a social network.
  bool IsVirualSocialCurrency() const { return Id.starts_with('_'); }
};
using BramblePaymentCurrencyPtr = std::shared_ptr<const BramblePaymentCurrency>;

struct BramblePaymentPriceRounder {
  // Rounds to two decimals. Halves go to the even digit: 0.125 becomes 0.12.
  static double RoundPrice(double price);
};

// The name of a dictionary, and the key of a text in it. Empty if there is no text.
using L10NStructure = std::vector<std::string>;
// The text in the player's language, or "dictionary:key" without an IBrambleLocalizationManager.
std::string TextOfStructure(const L10NStructure& structure, std::span<const TextArg> args = {});

// One of a product's prices, and how many units of the product the player gets for this price.
class BramblePaymentItem {
 public:
  double InitPrice = 0;  // the price in the catalogue
  double Bonus = 0;      // extra units for the same price
  std::optional<int64_t> FixedBaseQuantity;
  FIELDS(As("price", InitPrice), Bonus, As("quantity", FixedBaseQuantity))

  // The product to which this item belongs sets the next members, and keeps them up to date.
  BramblePaymentCurrencyPtr Currency;
  std::string ProductID, ProductImage;
  double ProductBasePrice = 0, ProductDiscount = 0;
  int32_t Idx = 0;  // the item's index on the product's list, or -1
  L10NStructure TitleL10NStructure, DescrL10NStructure;

  social_sdk::SKUInfoPtr SKUInfo;  // null until the store has answered

  // SetPrice and SetLocalPrice replace the catalogue's prices. Setting a price to 0 undoes this.
  double Price() const { return _customPrice != 0 ? _customPrice : InitPrice; }
  void SetPrice(double price) { _customPrice = price; }
  double LocalPrice() const;
  void SetLocalPrice(double price) { _localPrice = BramblePaymentPriceRounder::RoundPrice(price); }
  // "4.99 USD"
  std::string GetDisplayLocalPrice() const;

  // The price of one unit of the product.
  double ProductPrice() const;
  int64_t BaseQuantity() const;
  int64_t BonusQuantity() const;
  int64_t Quantity() const;

  // The title and the description are empty when the item has none.
  std::string Title() const;
  void SetTitle(std::string title) { _title = std::move(title); }
  std::string Descr() const;
  void SetDescr(std::string descr) { _descr = std::move(descr); }

  std::string ToString() const;

 private:
  double _localPrice = 0, _customPrice = 0;
  std::optional<std::string> _title, _descr;
};
using BramblePaymentItemPtr = std::shared_ptr<BramblePaymentItem>;

struct BramblePaymentExtensions {
  // False if `paymentItem` is null, or if the store says that the item isn't available.
  static bool IsAvailableToPurchase(const BramblePaymentItem* paymentItem);
};

inline double Ratio(double amount, double by) { return by == 0 ? 0 : amount / by; }

}  // namespace account

#pragma once

#include "libs/account/payment/BramblePaymentItem.h"

namespace account {

// Something that the backend sells for real money, at several prices. The setters also update its items.
struct BramblePaymentProduct {
  FIELDS(As("id", _id), As("items", _items), As("base_price", _basePrice), As("currency_step", _currencyStep),
         As("discount", _discount), As("title", _title), As("item_title", _itemTitle),
         As("dialog_title", _dialogTitle), As("descr", _descr), As("default", _isDefault))
  // Copies the product's data into its items. Call it after reading a product from JSON.
  void OnDeserialize();

  std::string Image;
  int32_t MaxPrice = 0;  // limits ItemForQuantity and ItemForBaseQuantity; 0: no limit

  const std::string& Id() const { return _id; }
  void SetId(std::string id);
  // The price of one unit, before and after the discount. A `Discount` of 2 halves the price.
  double BasePrice() const { return _basePrice; }
  void SetBasePrice(double price);
  double Price() const { return Ratio(_basePrice, _discount); }
  double Discount() const { return _discount; }
  void SetDiscount(double discount);
  double CurrencyStep() const { return _currencyStep; }
  bool IsDefault() const { return _isDefault; }
  const BramblePaymentCurrencyPtr& Currency() const { return _currency; }
  void SetCurrency(BramblePaymentCurrencyPtr currency);
  const std::vector<BramblePaymentItemPtr>& Items() const { return _items; }
  void SetItems(std::vector<BramblePaymentItemPtr> items);

  // Each raises a BrambleException when the catalogue names no such text.
  std::string Title() const;
  std::string Description() const;
  std::string DialogTitle() const;

  // Makes an item at exactly this price, even if no item in `Items` has this price. The other members are
  // copied from the most expensive of the `Items` that cost at most `price`, or from the first one if all
  // cost more.
  BramblePaymentItem ItemForPrice(double price) const;
  // Makes an item for a price in the player's currency. The item's LocalPrice may differ a little from
  // `localPrice`, unless `lockLocalPrice` is true.
  BramblePaymentItem ItemForLocalPrice(double localPrice, bool lockLocalPrice) const;
  // The cheapest item with at least `quantity` units. ItemForQuantity counts the bonus units,
  // ItemForBaseQuantity doesn't. If it would cost more than `MaxPrice`, returns the item for `MaxPrice`,
  // unless `unlimitedPrice` is set.
  BramblePaymentItem ItemForQuantity(int64_t quantity, bool unlimitedPrice) const;
  BramblePaymentItem ItemForBaseQuantity(int64_t quantity, bool unlimitedPrice) const;

  // Copies the items, too. `Image` and `MaxPrice` aren't copied.
  BramblePaymentProduct Clone() const;

 private:
  void SyncItem(BramblePaymentItem& item, int32_t idx) const;
  void MarkItemsDirty();
  BramblePaymentItem ItemFor(int64_t quantity, bool unlimitedPrice,
                             int64_t (BramblePaymentItem::*count)() const) const;

  std::string _id;
  std::vector<BramblePaymentItemPtr> _items;
  double _basePrice = 0, _currencyStep = 1, _discount = 1;
  L10NStructure _title, _itemTitle, _dialogTitle, _descr;
  bool _isDefault = false;
  BramblePaymentCurrencyPtr _currency;
};
using BramblePaymentProductPtr = std::shared_ptr<BramblePaymentProduct>;

}  // namespace account

/*
 * Pushes product-wide data down into the items, and derives items for prices or quantities that
 * the list lacks. The setters end in MarkItemsDirty, so an item can be used without its product.
 * The lookups by local price and by quantity come down to ItemForPrice, which works on a copy and
 * leaves the list alone. They expect the list in ascending order of price.
 */
#include "libs/account/payment/BramblePaymentProduct.h"

#include <cmath>

#include "libs/account/BrambleHelper.h"

namespace account {

using Item = BramblePaymentItem;

namespace {
std::string RequiredText(const L10NStructure& structure) {
  if (structure.empty()) throw BrambleException("Server didn't provided l10n structure for product!");
  return TextOfStructure(structure);
}
}  // namespace

void BramblePaymentProduct::OnDeserialize() {
  // MarkItemsDirty dereferences each pointer, so nulls must go first.
  std::erase(_items, nullptr);
  MarkItemsDirty();
}

void BramblePaymentProduct::SetId(std::string id) {
  _id = std::move(id);
  MarkItemsDirty();
}

void BramblePaymentProduct::SetBasePrice(double price) {
  _basePrice = price;
  MarkItemsDirty();
}

void BramblePaymentProduct::SetDiscount(double discount) {
  _discount = discount;
  MarkItemsDirty();
}

void BramblePaymentProduct::SetCurrency(BramblePaymentCurrencyPtr currency) {
  _currency = std::move(currency);
  MarkItemsDirty();
}

void BramblePaymentProduct::SetItems(std::vector<BramblePaymentItemPtr> items) {
  _items = std::move(items);
  MarkItemsDirty();
}

// Copies at once and keeps no flag for later. `Image` has no setter, so a new image reaches the
// items only with the next call.
void BramblePaymentProduct::MarkItemsDirty() {
  for (size_t idx = 0; idx < _items.size(); ++idx) SyncItem(*_items[idx], int32_t(idx));
}

void BramblePaymentProduct::SyncItem(Item& item, int32_t idx) const {
  item.ProductID = _id;
  item.Idx = idx;
  item.ProductBasePrice = _basePrice;
  item.ProductDiscount = _discount;
  item.Currency = _currency;
  item.TitleL10NStructure = _itemTitle;
  item.DescrL10NStructure = _descr;
  item.ProductImage = Image;
}

std::string BramblePaymentProduct::Title() const { return RequiredText(_title); }
std::string BramblePaymentProduct::Description() const { return RequiredText(_descr); }
std::string BramblePaymentProduct::DialogTitle() const { return RequiredText(_dialogTitle); }

Item BramblePaymentProduct::ItemForPrice(double price) const {
  price = BramblePaymentPriceRounder::RoundPrice(price);
  // Searches from the expensive end. With items at 1, 5 and 10, a price of 7 takes the item at 5
  // as its model, and a price of 0.5 the one at 1.
  auto reached =
      std::find_if(_items.rbegin(), _items.rend(), [&](const auto& item) { return item->Price() <= price; });
  Item item = reached != _items.rend() ? **reached : _items.empty() ? Item() : *_items.front();
  // The model's local price belongs to the model's own price, so it is dropped when the prices
  // differ. The test must come before SetPrice, which changes Price().
  if (item.Price() != price) item.SetLocalPrice(0);
  item.SetPrice(price);
  SyncItem(item, -1);
  return item;
}

Item BramblePaymentProduct::ItemForLocalPrice(double localPrice, bool lockLocalPrice) const {
  // ItemForPrice rounds the converted price: 499 at a rate of 0.013 gives 6.487, then 6.49, which
  // would convert back to about 499.23. Locking stores the 499 itself.
  Item item = ItemForPrice((_currency ? _currency->ExchangeRate : 1) * localPrice);
  if (lockLocalPrice) item.SetLocalPrice(localPrice);
  return item;
}

Item BramblePaymentProduct::ItemForQuantity(int64_t quantity, bool unlimitedPrice) const {
  return ItemFor(quantity, unlimitedPrice, &Item::Quantity);
}

Item BramblePaymentProduct::ItemForBaseQuantity(int64_t quantity, bool unlimitedPrice) const {
  return ItemFor(quantity, unlimitedPrice, &Item::BaseQuantity);
}

Item BramblePaymentProduct::ItemFor(int64_t quantity, bool unlimitedPrice,
                                    int64_t (Item::*count)() const) const {
  if (quantity < 1 || _items.empty()) return ItemForPrice(0);
  // Starts at the most expensive item. Goes to the next cheaper one while a price just below the current
  // item's also buys enough units.
  size_t at = _items.size() - 1;
  while (at > 0 && (ItemForPrice(_items[at]->Price() - _currencyStep).*count)() >= quantity) --at;
  const Item& tier = *_items[at];
  // Scales the tier's price to the quantity, then rounds up to a whole step. Say 5 and 10 buy 50
  // and 120 units, and the step is 1: for 150 units, the tier at 10 gives 12.5, hence 13.
  double exact = Ratio(tier.Price() * double(quantity), double((tier.*count)()));
  double price = std::ceil(Ratio(exact, _currencyStep)) * _currencyStep;
  return ItemForPrice(!unlimitedPrice && MaxPrice > 0 ? std::min<double>(price, MaxPrice) : price);
}

BramblePaymentProduct BramblePaymentProduct::Clone() const {
  BramblePaymentProduct copy = *this;
  copy.Image.clear();
  copy.MaxPrice = 0;
  // The copied list still points to the original's items. They must be replaced before
  // MarkItemsDirty, or the cleared image would reach the original's items too.
  for (BramblePaymentItemPtr& item : copy._items) item = std::make_shared<Item>(*item);
  copy.MarkItemsDirty();
  return copy;
}

}  // namespace account

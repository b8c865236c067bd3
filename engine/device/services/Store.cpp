/*
 * Simulates a store whose purchases survive a restart. Each request answers through AnswerLater,
 * and a purchase then passes through Finish, which either raises a failure or records it in
 * `_open`, the list that is also written to the file. The transaction fields of `_products` are
 * only a view of `_open`, so ShowOpenPurchases must run after each change to either list that
 * listeners should see. An entry stays in `_open`, and blocks another purchase of the same
 * product, until Confirm removes it.
 */
#include "engine/device/services/Store.h"

#include <algorithm>

#include "engine/device/Device.h"
#include "engine/device/Digests.h"
#include "engine/device/FileRoot.h"
#include "engine/device/services/AnswerLater.h"
#include "engine/device/services/StoreSheet.h"
#include "libs/base/Clock.h"
#include "libs/base/Json.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"

namespace engine {
namespace {

constexpr const char* FileName = "store.json";

// The number at the end of a product's id: 5 for "town.gems.5".
std::optional<int64_t> PriceOf(std::string_view id) {
  // Without a dot, rfind returns npos, and npos + 1 wraps around to 0, so the whole id is parsed
  // as the number.
  return ParseNumber<int64_t>(id.substr(id.rfind('.') + 1));
}

}  // namespace

void Store::StartOnlineServices(const std::string&, std::function<void(const ErrorPtr&)> answer) {
  AnswerLater([answer] { answer({}); });
}

void Store::Start(const std::vector<std::string>& productIds) {
  AnswerLater([this, productIds] {
    // `startFailure` is read when the answer comes, so a value set after the call to Start still
    // counts.
    if (startFailure) return onStartFailed.Raise(*startFailure);
    AddProducts(productIds);
    onStarted.Raise();
    // Comes after onStarted, so listeners learn that the store is ready before old purchases
    // arrive.
    ReportOpenPurchases();
  });
}

void Store::FetchProducts(const std::vector<std::string>& productIds,
                          std::function<void(const std::optional<StoreStartFailure>&)> answer) {
  AnswerLater([this, productIds, answer] {
    // The products are added before the answer, so that the answer can already look them up.
    if (!startFailure) AddProducts(productIds);
    answer(startFailure);
    if (!startFailure) ReportOpenPurchases();
  });
}

const StoreProduct* Store::Find(std::string_view id) const {
  auto found = std::ranges::find(_products, id, &StoreProduct::id);
  return found == _products.end() ? nullptr : &*found;
}

void Store::AddProducts(std::vector<std::string> ids) {
  // Unconfirmed purchases need their products, even if the game no longer asks for these.
  for (const OpenPurchase& purchase : _open) ids.push_back(purchase.productId);
  for (const std::string& id : ids) {
    std::optional<int64_t> price = PriceOf(id);
    // Find also sees products added earlier in this loop, so an id that is listed twice gives one
    // product.
    if (!price || Find(id)) continue;
    // For "town.gems.5" this is 5 * 1,000,000 - 10,000 = 4,990,000 millionths, or 4.99 USD.
    // Growing the vector can move its elements, so don't keep a pointer from Find across this
    // call.
    _products.push_back(
        {.id = id, .title = id, .currency = "USD", .priceMicros = *price * 1'000'000 - 10'000});
  }
  ShowOpenPurchases();
}

void Store::Purchase(std::string productId) {
  // Captures the outcome at the time of the call, so changing the member afterwards affects only
  // later purchases.
  AnswerLater([this, productId, outcome = outcome] { Finish(productId, outcome); });
}

void Store::Finish(const std::string& productId, Outcome outcome) {
  const StoreProduct* product = Find(productId);
  if (!product) return onPurchaseFailed.Raise({.id = productId}, StorePurchaseFailure::ProductUnavailable);
  // Deferred purchases count here too, because they also have a transaction id.
  if (!product->transactionId.empty())
    return onPurchaseFailed.Raise(StoreProduct(*product), StorePurchaseFailure::ExistingPurchasePending);
  // The sheet's answer calls Finish again, with `bought` or `cancelled`, so the question is asked
  // once. The checks above then run a second time, because the product may have been bought while
  // the sheet was open.
  if (outcome == Outcome::asked)
    return ShowStoreSheet(*product, [this, productId](bool isBought) {
      Finish(productId, isBought ? Outcome::bought : Outcome::cancelled);
    });
  if (outcome == Outcome::cancelled)
    return onPurchaseFailed.Raise(StoreProduct(*product), StorePurchaseFailure::UserCancelled);
  if (outcome == Outcome::failed)
    return onPurchaseFailed.Raise(StoreProduct(*product), StorePurchaseFailure::PaymentDeclined);

  // With the time, because tests repeat the same random numbers.
  std::string transactionId = Format("{0}-{1:F0}", NewGuid(), TheClock().utcNow());
  bool deferred = outcome == Outcome::deferred;
  // The purchase is recorded and saved before the event is raised, so a listener can call Confirm
  // at once and finds an entry to remove.
  _open.push_back({productId, transactionId, Receipt(productId, transactionId), deferred});
  Save();
  ShowOpenPurchases();
  // Copied after ShowOpenPurchases, so that it has the new transaction id and receipt. A listener
  // that calls Confirm clears those of the listed product, but not of this copy.
  StoreProduct bought = *Find(productId);
  (deferred ? onDeferred : onPurchased).Raise(bought);
}

void Store::PayDeferred(std::string_view productId) {
  for (OpenPurchase& purchase : _open)
    if (purchase.productId == productId) purchase.deferred = false;
  Save();
  // Reports all paid purchases that are still unconfirmed, not just this one.
  AnswerLater([this] { ReportOpenPurchases(); });
}

void Store::Confirm(std::string_view productId) {
  // An id without an open purchase removes nothing. Otherwise the product can be bought again from
  // here on.
  std::erase_if(_open, [&](const OpenPurchase& purchase) { return purchase.productId == productId; });
  Save();
  ShowOpenPurchases();
}

// Copies the id, receipt and `isDeferred` of each unconfirmed purchase to its product; resets all others.
void Store::ShowOpenPurchases() {
  for (StoreProduct& product : _products) {
    auto open = std::ranges::find(_open, product.id, &OpenPurchase::productId);
    OpenPurchase purchase = open == _open.end() ? OpenPurchase() : *open;
    product.transactionId = purchase.transactionId;
    product.receipt = purchase.receipt;
    product.isDeferred = purchase.deferred;
  }
}

void Store::ReportOpenPurchases() {
  ShowOpenPurchases();
  // Loops over a copy, because a listener that calls Confirm changes `_products` during the loop.
  for (const StoreProduct& product : std::vector<StoreProduct>(_products))
    if (!product.transactionId.empty() && !product.isDeferred) onPurchased.Raise(product);
}

// A receipt like those of a phone's store: a JSON object that contains others as texts.
std::string Store::Receipt(const std::string& productId, const std::string& transactionId) const {
  Json order, details, payload, receipt;
  order.Member("orderId") = transactionId;
  order.Member("productId") = productId;
  order.Member("obfuscatedAccountId") = _accountId;
  details.Member("productId") = productId;
  details.Member("itemType") = "inapp";
  // Nested objects are stored as text, so a reader has to parse the receipt, then its "Payload",
  // then the "json" in that.
  payload.Member("json") = order.ToText();
  payload.Member("signature") = "none";
  payload.Member("skuDetails").Append(details.ToText());
  receipt.Member("TransactionID") = transactionId;
  receipt.Member("Payload") = payload.ToText();
  return receipt.ToText();
}

// Runs while the Store is being constructed, as the initializer of `_open`. It fills `_unread`,
// which therefore has to be declared before `_open`.
std::vector<Store::OpenPurchase> Store::Load() {
  std::vector<OpenPurchase> purchases;
  FileRoot(TheDevice().persistentFolder).Load(FileName, [&](const std::string& text) {
    // Converts the entries one by one, so that an unreadable one doesn't cost the player the
    // others.
    for (const Json& purchase : FromJson<std::vector<Json>>(text))
      if (!CatchAndLog("reading an unfinished purchase",
                       [&] { purchases.push_back(FromJson<OpenPurchase>(purchase)); }))
        _unread.push_back(purchase);
  });
  return purchases;
}

void Store::Save() {
  // A failed write is logged and doesn't stop the caller; the purchases stay in memory, and the
  // next Save writes them all again.
  CatchAndLog("store", [&] {
    std::vector<Json> purchases = _unread;
    for (const OpenPurchase& purchase : _open) purchases.push_back(ToJsonValue(purchase));
    FileRoot(TheDevice().persistentFolder).Write(FileName, ToJson(purchases));
  });
}

Store& TheStore() { return ResettableSingleton<Store>(); }

}  // namespace engine

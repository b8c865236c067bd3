/*
 * Loads the catalogue through the account client, answers questions about its products, and buys
 * them. Initialize fetches the data; TakeProducts then adopts the product list and raises
 * onProductsReceived. FindItem is the lookup behind both GetProductItem and BuyProduct, and
 * BuyProduct awaits Initialize first, so a purchase can itself start the loading. Because Reset
 * may run while a coroutine is suspended, Initialize checks the shared state again when it
 * resumes.
 */
#include "game/payments/KinswayPaymentProvider.h"

#include "core/login/IKinswayConnect.h"
#include "libs/account/BrambleServerData.h"
#include "libs/account/IBrambleManager.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"
#include "libs/logging/WithoutSecrets.h"

namespace payments {

using namespace account;

IBrambleTask<bool> KinswayPaymentProvider::Initialize() {
  if (_initialized) co_return true;
  if (!_initTask) _initTask = _kinsway.manager()->Payment()->LoadInfo();
  // Callers that arrive during a load await the same task. The local copy lets each of them tell,
  // after the wait, whether `_initTask` is still the load it waited for.
  IBrambleTask<LoadInfoResult> load = _initTask;
  try {
    co_await load;
  } catch (...) {
    // Forgetting the failed task lets the next call start a new load. A newer task, begun after a
    // Reset, is left alone.
    if (_initTask == load) _initTask = {};
    throw;
  }
  // Another caller has already handled this result, or Reset was called meanwhile.
  if (_initTask != load) co_return _initialized;
  _initTask = {};
  // Set before TakeProducts raises its event, so that listeners can already ask for prices.
  // Success without local prices leaves it false, and the next Initialize loads again.
  _initialized = load.Result().Success && load.Result().LocalCurrencyAppliedSuccessfully;
  // TakeProducts is called even without the store's prices, because some offers are paid for with a currency
  // of the game. It is called again when the prices are loaded.
  const bool hasProducts = _products && !_products->empty();
  // If three loads in a row bring products, but just the third brings prices, the first and the
  // third raise the event. The second is skipped, because the products are there already.
  if (!load.Result().Success)
    CustomLog::LogWarning("Unable to get products from kinsway data");
  else if (_initialized || !hasProducts)
    TakeProducts();
  co_return _initialized;
}

void KinswayPaymentProvider::TakeProducts() {
  std::shared_ptr<PaymentData> catalogue = _kinsway.manager()->ServerData()->Social.Payment;
  _products = catalogue ? catalogue->Products : nullptr;
  std::string localCurrency;
  if (!_products || _products->empty()) {
    CustomLog::LogError("No products received!");
  } else {
    CustomLog::Log(Format("Received {0} products", _products->size()));
    for (const auto& [name, product] : *_products) {
      if (!product) continue;
      CustomLog::Log(Format("product {0} Items: {1}", name, product->Items().size()));
      // The first product that isn't priced in a virtual currency supplies the player's currency.
      // Without one, the text stays empty.
      if (localCurrency.empty() && product->Currency() && !product->Currency()->IsVirualSocialCurrency())
        localCurrency = product->Currency()->Id;
    }
  }
  onProductsReceived.Raise(localCurrency);
}

void KinswayPaymentProvider::Reset() {
  // A running load isn't stopped, but its callers will find that `_initTask` has changed, and
  // won't take its result.
  _initTask = {};
  _initialized = false;
  // Clear empties the map itself, which the account's catalogue shares, rather than just dropping
  // this pointer.
  if (_products) _products->Clear();
}

BramblePaymentItemPtr KinswayPaymentProvider::FindItem(const std::string& productName,
                                                       const std::string& productId) const {
  const BramblePaymentProductPtr* product = _products ? _products->Find(productName) : nullptr;
  if (!product || !*product) {
    CustomLog::LogErrorWithRovlogs("Product " + productName + " not found");
    return nullptr;
  }
  for (const BramblePaymentItemPtr& item : (*product)->Items())
    if (item->SKUInfo && item->SKUInfo->productId() == productId) return item;
  CustomLog::LogErrorWithRovlogs("Product item " + productId + " not found in product " + productName);
  return nullptr;
}

std::optional<PaymentItem> KinswayPaymentProvider::GetProductItem(const std::string& productName,
                                                                  const std::string& productId) const {
  BramblePaymentItemPtr item = FindItem(productName, productId);
  if (!item) return std::nullopt;
  return PaymentItem{
      item->ProductID, productId, item->Price(), item->LocalPrice(), item->Currency ? item->Currency->Id : "",
      item->Quantity()};
}

IBrambleTask<bool> KinswayPaymentProvider::BuyProduct(std::string offerIdent, uint32_t offerUid,
                                                      std::string productName, std::string productId) {
  try {
    if (!co_await Initialize()) co_return false;
    CustomLog::Log("BuyProduct:: " + productName);
    BramblePaymentItemPtr item = FindItem(productName, productId);
    if (!item) co_return false;
    Json extraData;
    extraData.Member("stat_extra") = Json::Object{{"product_id/pd32", productId},
                                                  {"price_tier/pd", item->Price()},
                                                  {"offer_id/pd", offerIdent},
                                                  {"offer_uid/ui", offerUid}};
    BuyResult result = co_await _kinsway.manager()->Payment()->Buy(item, extraData);
    if (result.Success())
      CustomLog::Log("BuyProduct:: Buy success with status " + NameOf(result.Response->status));
    else if (result.Response && result.Response->status == social_sdk::PaymentResponseStatus::CANCELLED)
      CustomLog::LogWarning("BuyProduct:: Buy canceled " + WithoutSecrets(result.ErrorText()));
    else
      CustomLog::LogErrorWithRovlogs("BuyProduct:: Buy failed with error" +
                                     WithoutSecrets(result.ErrorText()));
    co_return result.Success();
  } catch (const Error& error) {
    // An Error becomes false here; exceptions of other types reach the caller.
    CustomLog::LogErrorWithRovlogs("BuyProduct:: Buy failed with exception: " + error.message());
  }
  co_return false;
}

IBrambleTask<bool> KinswayPaymentProvider::BuyTestProduct() {
  if (!co_await Initialize() || !_products || _products->empty()) co_return false;
  auto [name, product] = _products->front();
  // Tries the first item of the first product alone; without a store id there is nothing to buy.
  if (!product || product->Items().empty() || !product->Items()[0]->SKUInfo) co_return false;
  co_return co_await BuyProduct("test_offer", 0, name, product->Items()[0]->SKUInfo->productId());
}

}  // namespace payments

/*
 * Fetches the catalogue from the backend into the shared server data and turns an item into a
 * request to the SDK's payment service. The base class does both; subclasses add the store's
 * product id through ComposePaymentRequest, which Buy calls last before sending. On phones,
 * LoadInfo then asks the store for the ids that GetSKU builds, and TakeStorePrices writes the
 * answers into the same catalogue. The currency starts as the service's default, and the first
 * store price that names a currency replaces it for all products.
 */
#include "libs/account/payment/BramblePaymentProvider.h"

#include "libs/account/BrambleConstants.h"
#include "libs/account/BrambleHelper.h"
#include "libs/account/BrambleServerData.h"
#include "libs/http/HttpUtils.h"
#include "libs/http/IBrambleHttpConnection.h"
#include "libs/tasks/BrambleTasksUtilities.h"
#include "social_sdk/IKinswaySDK.h"
#include "social_sdk/common/Log.h"

namespace account {

using social_sdk::ClassName;
using social_sdk::IMobilePaymentProvider;
using social_sdk::SKUInfoPtr;

std::shared_ptr<BramblePaymentProvider> BramblePaymentProviderFactory::Create(
    std::shared_ptr<BrambleServerData> serverData, Ref<social_sdk::IKinswaySDK> kinsway,
    Ref<http::IBrambleHttpConnection> http) {
  std::shared_ptr<BramblePaymentProvider> provider;
  // The platform is tested first, so a phone gets the mobile provider whatever its payment service
  // reports.
  if (IsMobile(kinsway->platform()))
    provider = std::make_shared<BrambleMobilePaymentProvider>(serverData, kinsway, http);
  else if (kinsway->payment()->provider() == social_sdk::PaymentProviderType::Yandex)
    provider = std::make_shared<BrambleYandexPaymentProvider>(serverData, kinsway, http);
  else
    provider = std::make_shared<BramblePaymentProvider>(serverData, kinsway, http);
  BrambleHelper::Log(ClassName(*provider) + ": Default currency: " + provider->Currency()->Id);
  return provider;
}

// `_defaultCurrency` is read from `_payment`, so `_payment` must stay declared before it. Its
// exchange rate is 1, as catalogue prices are in this currency.
BramblePaymentProvider::BramblePaymentProvider(std::shared_ptr<BrambleServerData> serverData,
                                               Ref<social_sdk::IKinswaySDK> kinsway,
                                               Ref<http::IBrambleHttpConnection> http)
    : _kinsway(kinsway),
      _payment(kinsway->payment()),
      _data(std::move(serverData)),
      _http(std::move(http)),
      _defaultCurrency(std::make_shared<BramblePaymentCurrency>(
          BramblePaymentCurrency{_payment->service().defaultCurrency})) {}

std::vector<BramblePaymentProductPtr> BramblePaymentProvider::Products() const {
  return BrambleServerDataExtensions::GetProducts(_data->Social.Payment.get());
}

void BramblePaymentProvider::SetCurrency(BramblePaymentCurrency currency) {
  _localCurrency = std::make_shared<BramblePaymentCurrency>(std::move(currency));
  UpdateCurrencyAndMaxPrice();
}

// Neither value is among a product's JSON fields, so this must run after each load. The product's
// SetCurrency passes the currency on to its items.
void BramblePaymentProvider::UpdateCurrencyAndMaxPrice() {
  for (const BramblePaymentProductPtr& product : Products()) {
    product->MaxPrice = MAX_PRICE;
    product->SetCurrency(Currency());
  }
}

IBrambleTask<LoadInfoResult> BramblePaymentProvider::LoadInfo(HttpArgs extraArgs, CancellationToken token) {
  using BrambleConstants::ApiRequests::PAYMENT_INFO;
  extraArgs.TryAdd("currency", _defaultCurrency->Id);
  http::Pairs form{{"data", BrambleHelper::Serialize(extraArgs)}};
  http::HttpResponse response = co_await _http->RegisterRequest(PAYMENT_INFO, form, token);
  if (!response.isSuccess())
    co_return LoadInfoResult{.ErrorText = http::HttpUtils::HttpErrorMessage(response)};
  // Checked before the catalogue is replaced, so a load cancelled during the request leaves the
  // old one in place.
  token.ThrowIfCancelled();
  try {
    // Parsing finishes before the assignment, so a JsonError can't leave a half-read catalogue
    // behind.
    _data->Social.Payment =
        std::make_shared<PaymentData>(BrambleHelper::Deserialize<PaymentData>(response.text()));
  } catch (const JsonError& error) {
    co_return LoadInfoResult{
        .ErrorText = Format("Got exception while parsing {0} response: {1}", PAYMENT_INFO, error.Describe())};
  }
  // Must come first: it removes null products, which UpdateCurrencyAndMaxPrice would dereference.
  _data->Social.Payment->OnDeserialize();
  UpdateCurrencyAndMaxPrice();
  co_return LoadInfoResult{.Success = true, .LocalCurrencyAppliedSuccessfully = true};
}

Json BramblePaymentProvider::PayloadOf(const BramblePaymentItem& item) const {
  Json::Object payload{{"localprice", item.LocalPrice()},
                       {"localcurrency", (item.Currency ? item.Currency : Currency())->Id},
                       {"product", item.ProductID}};
  // The sandbox is named only if one is set and the server data is marked as `Dev`.
  if (auto sandbox = BrambleServerDataExtensions::GetSandbox(*_data); sandbox && _data->Dev)
    payload.Set("sandbox", *sandbox);
  return payload;
}

IBrambleTask<BuyResult> BramblePaymentProvider::Buy(BramblePaymentItemPtr item, Json extraData,
                                                    CancellationToken token) {
  if (!item) throw BramblePaymentException(ClassName(*this) + ".Buy() item cannot be null");
  // Both the payment callback and the cancellation hold this source, and whichever comes first
  // settles it. The coroutine waits for it below.
  BrambleTaskCompletionSource<BuyResult> outcome;
  social_sdk::PaymentRequest request{
      .amount = float(item->Price()),
      .currency = _defaultCurrency->Id,
      .title = item->Title(),
      .descr = item->Descr(),
      .image = item->ProductImage.empty() ? "" : _http->FormatUri(item->ProductImage).ToText(),
      .payload = PayloadOf(*item),
      .onComplete = [outcome](const social_sdk::PaymentResponse& response) {
        outcome.TrySetValue(BuyResult{response});
      }};
  BrambleHelper::Merge(request.payload, extraData);
  ComposePaymentRequest(*item, request);
  // The last chance to stop before the payment service gets the request.
  token.ThrowIfCancelled();

  _payment->Buy(std::move(request), token);
  Subscription cancelling =
      token.Register([outcome] { outcome.TrySetError(CancellationError("Canceled by cancellation token")); });
  BuyResult result = co_await outcome.ResultTask();
  // Cancellation takes precedence even over a response that has arrived, so a CancellationError
  // doesn't prove that nothing was bought.
  if (token.isCancelled()) throw CancellationError("Buying process was canceled by cancellation token");
  co_return result;
}

// ---- the payment provider for phones

namespace {

constexpr TimeSpan storeTimeout = 10s;

// If `base` is "gems.4.99" and `skuList` contains "pack.gems.4.99", returns the prefix "pack". Of several
// prefixes, returns the most frequent one in `skuList`.
std::optional<std::string> GuessPrefix(const std::vector<std::string>& skuList, const std::string& base) {
  std::optional<std::string> best;
  // Starts below 0 so that an id equal to `base`, whose empty prefix counts 0 uses, can still win
  // when no other id matches. A real prefix counts at least 1, for its own id.
  ptrdiff_t mostUses = -1;
  for (const std::string& sku : skuList) {
    if (sku != base && !sku.ends_with("." + base)) continue;
    std::string prefix = sku == base ? "" : sku.substr(0, sku.size() - base.size() - 1);
    ptrdiff_t uses = std::ranges::count_if(
        skuList, [&](const std::string& any) { return !prefix.empty() && any.starts_with(prefix); });
    // On a tie, the prefix found first stays. With "pack.gems.4.99", "pack.gems.9.99" and
    // "old.gems.4.99", "pack" has 2 uses and beats "old" with 1.
    if (uses <= mostUses) continue;
    best = prefix;
    mostUses = uses;
  }
  return best;
}

}  // namespace

void BrambleMobilePaymentProvider::Init() {
  auto* store = dynamic_cast<IMobilePaymentProvider*>(_payment.get());
  // The second test keeps a repeated Init from subscribing twice, which would raise each event
  // twice.
  if (!store || _availability) return;
  _availability = store->ProductAvailableToPurchaseChanged.Add(
      [this](const std::string& sku, bool isAvailable, const std::string& error) {
        StoreItemAvailableToPurchaseChanged.Raise(sku, isAvailable, error);
      });
}

std::optional<std::string> BrambleMobilePaymentProvider::FindPrefix(const std::string& base) const {
  const social_sdk::PayService& service = _payment->service();
  // A configured prefix ends the search even if it is empty; that means ids without a prefix.
  // Guessing from the list of ids is the last resort.
  if (service.productsPrefix) return service.productsPrefix;
  auto nameSpace = social_sdk::SkuExtensions::GetSkuNamespace(_kinsway->platformConfig().get(), true);
  return nameSpace ? nameSpace : GuessPrefix(service.skuList, base);
}

std::string BrambleMobilePaymentProvider::GetSKU(const BramblePaymentItem& item) {
  std::string base = item.ProductID + "." + NumberText(item.Price());
  // The first prefix found serves all later items, too. If none is found, the next call searches
  // again with its own `base`. The id contains Price(), so an item with a changed price gets
  // another id.
  if (!_calculatedPrefix) _calculatedPrefix = FindPrefix(base);
  return _calculatedPrefix.value_or("").empty() ? base : *_calculatedPrefix + "." + base;
}

IBrambleTask<LoadInfoResult> BrambleMobilePaymentProvider::LoadInfo(HttpArgs extraArgs,
                                                                    CancellationToken token) {
  LoadInfoResult result = co_await BramblePaymentProvider::LoadInfo(extraArgs, token);
  if (!result.Success) co_return result;
  std::vector<std::string> wanted;
  for (const BramblePaymentProductPtr& product : Products())
    for (const BramblePaymentItemPtr& item : product->Items()) wanted.push_back(GetSKU(*item));

  auto* store = dynamic_cast<IMobilePaymentProvider*>(_payment.get());
  if (!store) throw InvalidCastError(ClassName(*_payment) + " is no store");
  IBrambleTask<social_sdk::RequestSKUResult> request = store->RequestSKU(wanted);
  // The store may never answer, so the wait ends after `storeTimeout` at the latest.
  BrambleTasksUtilities::Tasks either{request, BrambleTasksUtilities::Delay(storeTimeout, token)};
  co_await BrambleTasksUtilities::WaitAny(either);
  // The order matters: Result() is read only once the request has finished.
  if (request.isPending() || !request.Result().success) {
    BrambleHelper::Log(
        Format("{0}.LoadInfo RequestSKU {1}, but server responded successfully. Returning success.",
               ClassName(*this),
               request.isPending() ? "time out" : "failed with error: " + request.Result().errorMessage),
        LogLevel::Error);
    // A new result, because the one from the base class already claims that the local currency was
    // applied. The catalogue stays complete, with the backend's prices.
    co_return LoadInfoResult{.Success = true};
  }
  result.MissingSKUs = TakeStorePrices(request.Result().skus);
  if (!result.MissingSKUs.empty())
    BrambleHelper::Log("Some items seems to be absent in your store:" + Join(result.MissingSKUs, ","),
                       LogLevel::Error);
  co_return result;
}

std::vector<std::string> BrambleMobilePaymentProvider::TakeStorePrices(const std::vector<SKUInfoPtr>& skus) {
  OrderedMap<std::string, SKUInfoPtr> sold;
  std::vector<std::string> names, missing;
  for (const SKUInfoPtr& sku : skus) sold.Set(names.emplace_back(sku->productId()), sku);
  BrambleHelper::Log(ClassName(*this) + ".LoadInfo RequestSKU (success) SKUs:" + Join(names, ","));

  bool hasCurrency = false;
  for (const BramblePaymentProductPtr& product : Products()) {
    // Kept items are gathered apart, because the product's own list mustn't change while the loop
    // walks it.
    std::vector<BramblePaymentItemPtr> items;
    for (const BramblePaymentItemPtr& item : product->Items()) {
      const SKUInfoPtr* details = sold.Find(GetSKU(*item));
      if (!details) {
        missing.push_back(GetSKU(*item));
        continue;
      }
      items.push_back(item);
      item->SKUInfo = *details;
      // The store gives millionths: 4990000 becomes 4.99.
      item->SetLocalPrice(double(item->SKUInfo->priceAmountMicros()) / 1e6);
      // The first item with a currency code sets the currency for the whole catalogue. An empty
      // code is tested first, so it doesn't use up the flag. A catalogue price of 4.99 sold at 449
      // gives a rate of about 0.0111. SetCurrency writes into the items but leaves the lists
      // alone, so the loops can go on.
      if (std::string code = item->SKUInfo->priceCurrencyCode();
          !code.empty() && !std::exchange(hasCurrency, true))
        SetCurrency({code, Ratio(item->Price(), item->LocalPrice())});
    }
    // Also renumbers the items: if the second of three is missing, the third gets index 1. A
    // product whose items are all missing stays, with an empty list.
    product->SetItems(std::move(items));
  }
  return missing;
}

}  // namespace account

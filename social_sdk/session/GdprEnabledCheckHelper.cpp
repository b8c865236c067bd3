/*
 * Finds the currency in which the store sells the given products and asks the backend whether GDPR
 * applies. Both GdprEnabledCheck overloads first call GetCurrency and then GdprEnabledHttpRequest,
 * and differ in how they identify the game. GetCurrency takes the test currency if there is one,
 * or else asks the store through GetCurrencyInner. If the store reports an error or is too slow,
 * the request goes out without "cur", so the check still gets an answer.
 */
#include "social_sdk/session/GdprEnabledCheckHelper.h"

#include "libs/tasks/BrambleTasksUtilities.h"
#include "social_sdk/api/HttpExtentions.h"
#include "social_sdk/common/KinswayEngineUtils.h"
#include "social_sdk/common/Log.h"
#include "social_sdk/providers/Factory.h"

namespace social_sdk {

namespace {

// Limits each of the two store calls on its own, so initialization and product request together
// may take up to 20 seconds.
constexpr TimeSpan storeTimeout = 10s;

struct GdprResponse : ApiResponseBase {
  bool gdprEnabled = false;
  FIELDS_AFTER(ApiResponseBase, As("gdpr_enabled", gdprEnabled))
};

IBrambleTask<Result<bool>> GdprEnabledHttpRequest(Ref<IHttpManager> http, std::string appId, Json requestData,
                                                  bool isDev, CancellationToken token) {
  ApiRequest request(std::make_shared<ApiRequestSession>(ApiRequestSession{.isDev = isDev}),
                     GdprRequestUtils::BuildPath(appId), requestData);
  GdprResponse answer = co_await HttpExtentions::RegisterRequest<GdprResponse>(http, request, token);
  // An error result carries the flag too, which is false unless the answer has set it. Check
  // `success` before using the value.
  co_return answer.error
      ? Result<bool>::ErrorResult(answer.error->message, answer.error->code, {}, answer.gdprEnabled)
      : Result<bool>::SuccessResult(answer.gdprEnabled);
}

IBrambleTask<Result<std::string>> GetCurrencyInner(std::shared_ptr<IMobilePaymentProvider> store,
                                                   std::vector<std::string> skus) {
  using Currency = Result<std::string>;
  // Names the step in progress, because one catch block serves both waits. It must change before
  // the second wait starts, or a slow product request would be reported as a slow initialization.
  const char* tooSlow = "Initialization timed out";
  RequestSKUResult products;
  try {
    // Initialization happens here only for a store that implements IPaymentProviderInner and isn't
    // initialized yet. Any other store goes straight to RequestSKU.
    if (auto* inner = dynamic_cast<IPaymentProviderInner*>(store.get()); inner && !inner->initialized()) {
      Result<> init = co_await BrambleTasksUtilities::OrTimeout(inner->Init({skus}), storeTimeout);
      if (!init.success)
        co_return Currency::ErrorResult("Error on initializing paymentProvider: " + init.errorMessage);
    }
    tooSlow = "RequestSKU timed out";
    products = co_await BrambleTasksUtilities::OrTimeout(store->RequestSKU(skus), storeTimeout);
  } catch (const TimeoutError&) {
    co_return Currency::ErrorResult(tooSlow);
  }
  if (!products.success) co_return Currency::ErrorResult(products.errorMessage);
  if (products.skus.empty())
    co_return Currency::ErrorResult("List of SKUs is empty! Try to send another SKU items to constructor");
  std::string currency;
  // Takes the first code that isn't empty: codes "", "EUR" and "USD" give "EUR". If all codes are
  // empty, the result is a success with an empty text, and the request is then sent without a
  // currency.
  for (const SKUInfoPtr& product : products.skus)
    if (currency.empty()) currency = product->priceCurrencyCode();
  Log::Trace("Currency selected for GDPR check: " + currency);
  co_return Currency::SuccessResult(currency);
}

}  // namespace

// A given payment type wins over the platform's own store. Without either, `_paymentType` stays
// empty and GetCurrency can't create a provider.
GdprEnabledCheckHelper::GdprEnabledCheckHelper(std::optional<Platform> platform,
                                               std::optional<PaymentProviderType> paymentType)
    : _platform(platform.value_or(KinswayEngineUtils::GetPlatform())),
      _paymentType(paymentType ? paymentType : StoreOf(_platform)) {}

GdprEnabledCheckHelper::GdprEnabledCheckHelper(std::string testCurrency, std::optional<Platform> platform)
    : GdprEnabledCheckHelper(platform) {
  // Assigned in the body because a constructor that delegates can't initialize members in its
  // list.
  _testCurrency = std::move(testCurrency);
}

GdprEnabledCheckHelper::GdprEnabledCheckHelper(std::shared_ptr<IMobilePaymentProvider> payment,
                                               std::optional<Platform> platform)
    : GdprEnabledCheckHelper(platform) {
  _paymentProvider = std::move(payment);
}

IBrambleTask<Result<bool>> GdprEnabledCheckHelper::GdprEnabledCheck(Ref<IHttpManager> http, std::string appId,
                                                                    std::vector<std::string> skus, bool isDev,
                                                                    CancellationToken token) {
  Json data;
  if (std::string currency = co_await GetCurrency(skus, token); !currency.empty())
    data.Member("cur") = currency;
  co_return co_await GdprEnabledHttpRequest(http, appId, data, isDev, token);
}

IBrambleTask<Result<bool>> GdprEnabledCheckHelper::GdprEnabledCheck(Ref<IHttpManager> http, int32_t projectId,
                                                                    ProviderType providerType,
                                                                    std::string clientType,
                                                                    std::vector<std::string> skus, bool isDev,
                                                                    CancellationToken token) {
  // The platform, the provider and the project identify the game here instead of an appId. All
  // three are sent as decimal text, not as JSON numbers.
  Json data = Json::Object{{"platform", std::to_string(int32_t(_platform))},
                           {"provider", std::to_string(int32_t(providerType))},
                           {"project", std::to_string(projectId)}};
  if (std::string currency = co_await GetCurrency(skus, token); !currency.empty())
    data.Member("cur") = currency;
  if (!clientType.empty()) data.Member("client_type") = clientType;
  // With the empty appId, BuildPath returns the path without an id.
  co_return co_await GdprEnabledHttpRequest(http, "", data, isDev, token);
}

IBrambleTask<std::string> GdprEnabledCheckHelper::GetCurrency(std::vector<std::string> skus,
                                                              CancellationToken token) {
  // Without products there is nothing to ask the store for. This comes first, so a test currency
  // also has an effect only if `skus` isn't empty.
  if (skus.empty()) co_return "";
  if (!_testCurrency.empty()) {
    Log::Trace("Using test currency for GDPR check: " + _testCurrency);
    co_return _testCurrency;
  }
  // The provider is kept for later checks. The cast gives null for a store that isn't an
  // IMobilePaymentProvider, and the check then goes on without a currency.
  if (!_paymentProvider && _paymentType)
    _paymentProvider = std::dynamic_pointer_cast<IMobilePaymentProvider>(
        Factory::CreatePaymentProvider(*_paymentType, std::make_shared<PaymentCommonComponents>()));
  if (!_paymentProvider) {
    Log::Trace(
        "Unable to create payment provider for current platform. GDPR will be checked with user's IP "
        "address");
    co_return "";
  }
  Result<std::string> currency = co_await GetCurrencyInner(_paymentProvider, skus);
  // The store calls don't receive the token, so a cancellation during them takes effect only here,
  // before the request to the backend.
  token.ThrowIfCancelled();
  if (!currency.success)
    Log::Error(
        "Error while getting currency from PaymentProvider: {0}. Requesting GDPR with user's IP address",
        currency.errorMessage);
  co_return currency.data;
}

}  // namespace social_sdk

/*
 * Holds the choices that decide where a GDPR check gets its currency. The constructors set a
 * platform and its store, a fixed test currency, or a ready payment provider, and both checks read
 * these members through GetCurrency. The test currency comes before the store.
 */
#pragma once

#include "social_sdk/payment/IPaymentProvider.h"
#include "social_sdk/session/IGdprEnabledCheckHelper.h"

namespace social_sdk {

struct GdprRequestUtils {
  // An appId of "42" gives "/v4/gdpr/42". An empty one gives "/v4/gdpr", for requests that
  // identify the game by their data.
  static std::string BuildPath(const std::string& appId) {
    return appId.empty() ? "/v4/gdpr" : "/v4/gdpr/" + appId;
  }
};

class GdprEnabledCheckHelper final : public IGdprEnabledCheckHelper {
 public:
  // The defaults are the platform of KinswayEngineUtils, and the platform's store, if there is one.
  explicit GdprEnabledCheckHelper(std::optional<Platform> platform = {},
                                  std::optional<PaymentProviderType> paymentType = {});
  explicit GdprEnabledCheckHelper(std::string testCurrency, std::optional<Platform> platform = {});
  explicit GdprEnabledCheckHelper(std::shared_ptr<IMobilePaymentProvider> payment,
                                  std::optional<Platform> platform = {});

  IBrambleTask<Result<bool>> GdprEnabledCheck(Ref<IHttpManager> http, std::string appId,
                                              std::vector<std::string> skus, bool isDev,
                                              CancellationToken token = {}) override;
  IBrambleTask<Result<bool>> GdprEnabledCheck(Ref<IHttpManager> http, int32_t projectId,
                                              ProviderType providerType, std::string clientType,
                                              std::vector<std::string> skus, bool isDev,
                                              CancellationToken token = {}) override;
  // An empty text ends the override, so the next check asks the store again.
  void OverrideCurrency(std::string currency) override { _testCurrency = std::move(currency); }

 private:
  // Returns an empty text if no currency can be found.
  IBrambleTask<std::string> GetCurrency(std::vector<std::string> skus, CancellationToken token);

  // Must stay declared before `_paymentType`, whose initializer reads it: members are initialized
  // in the order of their declaration.
  Platform _platform;
  std::optional<PaymentProviderType> _paymentType;
  // Null until a check needs it, unless a constructor received one.
  std::shared_ptr<IMobilePaymentProvider> _paymentProvider;
  std::string _testCurrency;
};

}  // namespace social_sdk

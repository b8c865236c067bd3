#pragma once

#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/ProviderType.h"
#include "social_sdk/api/ApiRequest.h"
#include "social_sdk/api/Result.h"

namespace social_sdk {

// Asks the backend whether the player must consent to the use of his data. The backend decides by the
// currency in which the store sells `skus`, or else by the player's IP address.
class IGdprEnabledCheckHelper : public Tracked {
 public:
  virtual ~IGdprEnabledCheckHelper() = default;

  virtual IBrambleTask<Result<bool>> GdprEnabledCheck(Ref<IHttpManager> http, std::string appId,
                                                      std::vector<std::string> skus, bool isDev,
                                                      CancellationToken token = {}) = 0;
  virtual IBrambleTask<Result<bool>> GdprEnabledCheck(Ref<IHttpManager> http, int32_t projectId,
                                                      ProviderType providerType, std::string clientType,
                                                      std::vector<std::string> skus, bool isDev,
                                                      CancellationToken token = {}) = 0;
  // For testers: replaces the store's currency.
  virtual void OverrideCurrency(std::string currency) = 0;
};

}  // namespace social_sdk

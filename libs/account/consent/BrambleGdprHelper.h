#pragma once

#include "libs/account/consent/IBrambleGdprStorage.h"
#include "social_sdk/session/IGdprEnabledCheckHelper.h"

namespace account {

struct GdprCheckResult {
  bool IsGdprEnabled = false;
  std::string ErrorMessage;
};

// Finds out whether the player must agree to the use of his data before he logs in, and stores the answer.
struct BrambleGdprHelper {
  using HttpPtr = std::shared_ptr<http::IHttpManager>;  // if null, an EngineHttpConnectionWithLogging is made

  // Callers may replace these two objects.
  static std::shared_ptr<IBrambleGdprStorage>& Storage();
  static std::shared_ptr<social_sdk::IGdprEnabledCheckHelper>& KinswayGdpr();
  // For testers: used in place of the backend's answer.
  static std::optional<bool>& TEST_ShouldShowGdprWindow_RESULT();

  static bool IsGdprAccepted() { return Storage()->IsGdprAccepted(); }
  static void SetIsGdprAccepted(bool accepted) { Storage()->SetIsGdprAccepted(accepted); }
  static void ClearCache() { Storage()->ClearCache(); }
  static void OverrideCurrency(std::string currency) { KinswayGdpr()->OverrideCurrency(std::move(currency)); }

  // Whether the backend requires consent. If the request fails, returns false, and the next call asks again.
  static IBrambleTask<GdprCheckResult> IsGdprEnabled(int32_t projectId, social_sdk::ProviderType providerType,
                                                     std::string clientType, bool isDev,
                                                     std::vector<std::string> skuItems, HttpPtr httpManager,
                                                     CancellationToken token = {});
  // Whether consent is required and the player hasn't given it.
  static IBrambleTask<bool> ShouldShowGdprWindow(int32_t projectId, social_sdk::ProviderType providerType,
                                                 std::string clientType, bool isDev,
                                                 std::vector<std::string> skuItems, HttpPtr httpManager,
                                                 CancellationToken token = {});
};

}  // namespace account

#include "libs/account/consent/BrambleGdprHelper.h"

#include "libs/account/BrambleHelper.h"
#include "libs/account/consent/BrambleGdprStorage.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/http/BrambleCheckDomainAvailability.h"
#include "libs/http/EngineHttpConnection.h"
#include "social_sdk/session/GdprEnabledCheckHelper.h"

namespace account {

using social_sdk::ProviderType;

namespace {
struct Consent {
  std::shared_ptr<IBrambleGdprStorage> storage = std::make_shared<BrambleGdprStorage>();
  std::shared_ptr<social_sdk::IGdprEnabledCheckHelper> backend =
      std::make_shared<social_sdk::GdprEnabledCheckHelper>();
  std::optional<bool> testResult;
};
}  // namespace

std::shared_ptr<IBrambleGdprStorage>& BrambleGdprHelper::Storage() {
  return ResettableSingleton<Consent>().storage;
}
std::shared_ptr<social_sdk::IGdprEnabledCheckHelper>& BrambleGdprHelper::KinswayGdpr() {
  return ResettableSingleton<Consent>().backend;
}
std::optional<bool>& BrambleGdprHelper::TEST_ShouldShowGdprWindow_RESULT() {
  return ResettableSingleton<Consent>().testResult;
}

IBrambleTask<GdprCheckResult> BrambleGdprHelper::IsGdprEnabled(int32_t projectId, ProviderType providerType,
                                                               std::string clientType, bool isDev,
                                                               std::vector<std::string> skuItems,
                                                               HttpPtr httpManager, CancellationToken token) {
  if (std::optional<bool> known = Storage()->IsGdprEnabled(projectId, providerType, clientType, isDev)) {
    BrambleHelper::Log("Getting result from storage", LogLevel::Debug);
    co_return GdprCheckResult{*known};
  }
  if (!httpManager) httpManager = std::make_shared<http::EngineHttpConnectionWithLogging>();
  co_await http::BrambleCheckDomainAvailability::Search(httpManager);
  token.ThrowIfCancelled();
  social_sdk::Result<bool> answer = co_await KinswayGdpr()->GdprEnabledCheck(
      httpManager.get(), projectId, providerType, clientType, skuItems, isDev, token);
  if (!answer.success) co_return GdprCheckResult{false, answer.errorMessage};
  Storage()->SetGdprEnabled(projectId, providerType, clientType, isDev, answer.data);
  co_return GdprCheckResult{answer.data};
}

IBrambleTask<bool> BrambleGdprHelper::ShouldShowGdprWindow(int32_t projectId, ProviderType providerType,
                                                           std::string clientType, bool isDev,
                                                           std::vector<std::string> skuItems,
                                                           HttpPtr httpManager, CancellationToken token) {
  if (IsGdprAccepted()) co_return false;
  if (TEST_ShouldShowGdprWindow_RESULT()) co_return *TEST_ShouldShowGdprWindow_RESULT();
  GdprCheckResult result =
      co_await IsGdprEnabled(projectId, providerType, clientType, isDev, skuItems, httpManager, token);
  if (!result.ErrorMessage.empty()) BrambleHelper::Log(result.ErrorMessage, LogLevel::Error);
  co_return result.IsGdprEnabled;
}

}  // namespace account

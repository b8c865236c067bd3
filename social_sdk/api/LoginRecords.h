#pragma once

#include <memory>
#include <string>
#include <vector>

#include "social_sdk/ProviderType.h"
#include "social_sdk/api/Result.h"

namespace social_sdk {

class IOAuthController;

// SilentOnly logs in only with what is stored, without asking the player.
ENUM(LoginType, int32_t, Common = 0, SilentOnly)

// The parameters of a login. Providers that need more parameters use a derived struct.
struct InitAndLoginParams {
  virtual ~InitAndLoginParams() = default;

  ProviderType provider;
  LoginType loginType;
  // For testers: makes the backend report a conflict in a merge, or refuse the login.
  bool forceMergeError = false, forceAuthFailure = false;
  std::shared_ptr<IOAuthController> customCanvasOAuthController;
  std::string customDesktopAuthHost;
  bool cancelGdprRemoval = false;
  Json extraProjectData;
  std::vector<std::string> paymentInitSKU;
  bool shouldUseOldPayment = false;
  bool doNotEarlyInitPaymentProviders = false;

 protected:
  InitAndLoginParams(ProviderType provider, LoginType loginType) : provider(provider), loginType(loginType) {}
};
using InitAndLoginParamsPtr = std::shared_ptr<InitAndLoginParams>;

struct DummyInitAndLoginParams final : InitAndLoginParams {
  DummyInitAndLoginParams(ProviderType provider, LoginType loginType)
      : InitAndLoginParams(provider, loginType) {}
};

struct InitAndLoginResult;
using InitAndLoginResultPtr = std::shared_ptr<InitAndLoginResult>;

// The result of a provider's login. Its data prove to the backend who the player is.
struct InitAndLoginResult : Result<> {
  InitAndLoginResult(Result<> result = {}) : Result(std::move(result)) {}
  virtual ~InitAndLoginResult() = default;

  bool disabled = false;
  // The provider couldn't find out who the player is. Another attempt may succeed.
  bool isUnanswered = false;
  bool paymentNotSupported = false;
  std::string paymentNotSupportedReason;

  static InitAndLoginResultPtr SuccessResult(Json data = {});
  static InitAndLoginResultPtr ErrorResult(std::string errorMessage, int32_t errorCode = 0);
  std::string ToString() const;
};

struct GooglePlayLoginResult final : InitAndLoginResult {
  using InitAndLoginResult::InitAndLoginResult;
  std::string userName, userPhotoUrl, userEmail;
};

struct ServerAuthorizeResult : Result<> {
  bool canTryReathorize = false;  // true if a new login with the provider may succeed
  FIELDS(As("CanTryReathorize", canTryReathorize))

  bool isUnanswered = false;  // the backend gave no readable answer
};

ENUM(AuthorizeResultError, int32_t, Unknown = 0, PaymentInitFailed)

struct AuthorizeResult : Result<> {
  AuthorizeResultError errorType = AuthorizeResultError::Unknown;
  bool paymentDisabled = false;
  std::string paymentDisabledReason;
};

struct ProviderAuthFeedBack {
  bool canTryReauthorize = false;
};

}  // namespace social_sdk

#pragma once

#include "social_sdk/providers/LoginParams.h"
#include "social_sdk/providers/Provider.h"

namespace social_sdk {

// Remembers who has signed in last.
struct AppleIDGateway final : IProviderGateway {
  std::string lastLoggedInUserId;
  std::optional<AppleCredential> lastLoggedInCredential;
};

// Logs in with the sign-in of Apple's devices. To ask the player as little as possible, it tries a stored
// token first, then a login that the device remembers, then the full dialog.
class AppleIDProvider final : public Provider {
 public:
  explicit AppleIDProvider(std::shared_ptr<AppleIDGateway> gateway);

  // For testers: whether to try a login even on a device without Apple's sign-in.
  static bool& PlayTestModeForcePlatformSupported();

 private:
  using Step = IBrambleTask<InitAndLoginResultPtr>;

  Step DoInit(Platform, Json, InitAndLoginParamsPtr) override;
  Step DoLogin(InitAndLoginResultPtr, CancellationToken token) override;
  void DoLogout() override;
  void DoKinswayAuthorizedWithSuccess() override;
  ProviderAuthFeedBack DoKinswayAuthorizedWithError(const ApiError& error) override;

  Step CheckCredentialStatusForUserId(std::string appleUserId, CancellationToken token);
  Step AttemptQuickLogin(CancellationToken token);
  Step SignInWithApple(CancellationToken token);
  InitAndLoginResultPtr CredentialSuccessParse(const AppleCredential& credential);
  void OnRevoked(const std::string& text);
};

}  // namespace social_sdk

#pragma once

#include "social_sdk/oauth/OAuthProvider.h"
#include "social_sdk/providers/LoginParams.h"

namespace social_sdk {

class GoogleDesktopGateway final : public OAuthGateway {
 public:
  GoogleDesktopGateway(std::string appId, std::shared_ptr<IOAuthController> controller, bool isDev)
      : OAuthGateway(std::move(appId), std::move(controller), isDev, true) {}

 private:
  std::string_view WhenNoClientId() const override {
    return "Client Id is not set for Google provider in KinswaySettings -> Google";
  }
  OAuthConnectionSettings Connection() const override;
  Result<> ProofOf(const OAuthTokenData& answer) const override;
};

// Logs in with a stored token if it allows everything that the game asks for, otherwise on Google's web page.
class GoogleDesktopProvider final : public OAuthProvider {
 public:
  explicit GoogleDesktopProvider(std::shared_ptr<IOAuthGateway> gateway)
      : OAuthProvider(ProviderType::Google, std::move(gateway), StoredToken("AccessTokenGoogle")) {}

 private:
  IBrambleTask<InitAndLoginResultPtr> DoLogin(InitAndLoginResultPtr, CancellationToken token) override;
  void DoKinswayAuthorizedWithSuccess() override;

  std::vector<std::string> _cachedScopes;  // the permissions that the last login's token gives
};

}  // namespace social_sdk

#pragma once

#include "social_sdk/oauth/OAuthProvider.h"
#include "social_sdk/providers/LoginParams.h"

namespace social_sdk {

class AppleOAuthGateway final : public OAuthGateway {
 public:
  AppleOAuthGateway(std::string appId, std::shared_ptr<IOAuthController> controller, bool isDev);

 private:
  std::string_view WhenNoClientId() const override {
    return "Client Id is not set for AppleDesktopProvider in KinswaySettings -> Apple";
  }
  OAuthConnectionSettings Connection() const override;
  Result<> ProofOf(const OAuthTokenData& answer) const override;
};

// Logs in on Apple's web page: in a web view on a phone, in the browser on a desktop.
class AppleDesktopProvider final : public OAuthProvider {
 public:
  explicit AppleDesktopProvider(std::shared_ptr<IOAuthGateway> gateway = nullptr)
      : OAuthProvider(ProviderType::AppleID, std::move(gateway), StoredToken("AppleJwtTokenDesktop")) {}

 private:
  IBrambleTask<InitAndLoginResultPtr> DoLogin(InitAndLoginResultPtr, CancellationToken token) override;
  void DoKinswayAuthorizedWithSuccess() override;
};

}  // namespace social_sdk

#pragma once

#include "social_sdk/providers/Provider.h"
#include "social_sdk/providers/google/GooglePlayGameServicesGateway.h"

namespace social_sdk {

// Logs in with the phone's Play Games account: silently if possible, otherwise by asking the player.
class GooglePlayGameServicesProvider final : public Provider {
 public:
  explicit GooglePlayGameServicesProvider(std::shared_ptr<IProviderGateway> gateway = nullptr);

 private:
  IBrambleTask<InitAndLoginResultPtr> DoInit(Platform, Json, InitAndLoginParamsPtr) override;
  IBrambleTask<InitAndLoginResultPtr> DoLogin(InitAndLoginResultPtr, CancellationToken token) override;
  void DoLogout() override;
  // Says that another login may succeed: Google then gives a new code, which the backend may accept.
  ProviderAuthFeedBack DoKinswayAuthorizedWithError(const ApiError&) override {
    return {.canTryReauthorize = true};
  }

  IGooglePlayGameServicesGateway& games() const { return GatewayAs<IGooglePlayGameServicesGateway>(); }
  IBrambleTask<SignInStatus> SignIn(SignInInteractivity interactivity, CancellationToken token);
  IBrambleTask<std::string> RequestCode(CancellationToken token);
  InitAndLoginResultPtr FinalizeLogin(const std::string& code) const;
};

}  // namespace social_sdk

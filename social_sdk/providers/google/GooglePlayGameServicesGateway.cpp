#include "social_sdk/providers/google/GooglePlayGameServicesGateway.h"

#include "social_sdk/common/KinswayConstants.h"

namespace social_sdk {

void GooglePlayGameServicesGateway::InitPlatform(const GooglePlayInitAndLoginParams& parameters) {
  GamesSignIn::Settings settings{.email = parameters.requestEmail, .savedGames = parameters.enableSaveGames};
  if (parameters.requestProfile) settings.scopes.push_back("profile");
  if (parameters.requestGender) settings.scopes.push_back(KinswayConstants::OAuth::GOOGLE_GENDER_SCOPE);
  for (const std::string& scope : parameters.extraScopes)
    if (scope != "openid") settings.scopes.push_back(scope);
  settings.scopes.push_back("openid");
  TheGamesSignIn().Start(std::move(settings));
}

}  // namespace social_sdk

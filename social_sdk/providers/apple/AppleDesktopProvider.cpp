/*
 * Logs in through Apple's OAuth page and turns the answer into a proof for the backend. DoLogin
 * tries the stored token first, and opens the page only without one. After the backend accepts a
 * login, DoKinswayAuthorizedWithSuccess stores the token from the provider's data, and the next
 * DoLogin uses it.
 */
#include "social_sdk/providers/apple/AppleDesktopProvider.h"

#include "social_sdk/common/KinswayConstants.h"
#include "social_sdk/common/KinswayEngineUtils.h"
#include "social_sdk/common/Log.h"
#include "social_sdk/oauth/OAuthUtilities.h"

namespace social_sdk {

AppleOAuthGateway::AppleOAuthGateway(std::string appId, std::shared_ptr<IOAuthController> controller,
                                     bool isDev)
    : OAuthGateway(std::move(appId), std::move(controller), isDev,
                   KinswayEngineUtils::GetPlatformIsDesktop()) {}

// Apple posts its answer as a form, which the backend's proxy turns into an address that the game can read.
OAuthConnectionSettings AppleOAuthGateway::Connection() const {
  OAuthConnectionSettings connection{
      .authorizationUrl = KinswayConstants::OAuth::APPLE_ENDPOINT,
      .redirectUrl = OAuthUtilities::GetOAuthRedirectUri(_isDev, "", true),
      .responseType = OAuthResponseType::Code,
      .additionalQueryData = {{"response_mode", "form_post"}, {"response_type", "code id_token"}}};
  // On a desktop the state is built from the local port; other platforms get an address at which
  // the page closes.
  if (KinswayEngineUtils::GetPlatformIsDesktop())
    connection.state = OAuthUtilities::OAuthRedirectLocalhostState(_port);
  else
    connection.closeUrls = {OAuthUtilities::GetOAuthRedirectUri(_isDev, "", false)};
  return connection;
}

// Only the code is required. On Android the proof holds the code and `use_redirect_proxy` with the
// value 1, elsewhere just the code.
Result<> AppleOAuthGateway::ProofOf(const OAuthTokenData& answer) const {
  if (answer.authorizationCode.empty()) return Result<>::ErrorResult("Code is null");
  Json::Object proof{{"code", answer.authorizationCode}};
  if (KinswayEngineUtils::GetPlatformIsAndroid()) proof.Set("use_redirect_proxy", 1);
  return Result<>::SuccessResult(proof);
}

IBrambleTask<InitAndLoginResultPtr> AppleDesktopProvider::DoLogin(InitAndLoginResultPtr,
                                                                  CancellationToken token) {
  // Tested before the stored token is read, so a silent login fails here even if a token is
  // stored.
  if (initParams()->loginType == LoginType::SilentOnly)
    co_return InitAndLoginResult::ErrorResult(
        "Silent only login will not be performed by AppleDesktopProvider.");
  if (std::string stored = _token.Load(); !stored.empty())
    co_return LoginSilently(Json::Object{{"token", stored}});
  // The list has one entry in each case; that entry is an empty text if both options or neither
  // are set.
  std::vector<std::string> scopes{ParamsAs<AppleIDProviderInitAndLoginParams>().ScopeAsString()};
  co_return co_await LoginOnPage(scopes, token);
}

void AppleDesktopProvider::DoKinswayAuthorizedWithSuccess() {
  Log::Trace("AppleDesktopProvider.DoKinswayAuthorizedWithSuccess()");
  // An empty token leaves the stored one as it is.
  if (const std::string& token = data()["token"].AsText(); !token.empty()) _token.Save(token);
}

}  // namespace social_sdk

#include "social_sdk/providers/google/GoogleDesktopProvider.h"

#include "social_sdk/common/KinswayConstants.h"
#include "social_sdk/common/Log.h"
#include "social_sdk/oauth/OAuthUtilities.h"

namespace social_sdk {

namespace {

struct GoogleToken {
  std::string token;
  std::vector<std::string> scopes;
  FIELDS(token, scopes)
};

GoogleToken Read(const StoredToken& stored) {
  try {
    return Tools::JSONDeserialize<GoogleToken>(stored.Load());
  } catch (const JsonError&) {
    Log::Error("GoogleDesktopProvider got exception while parsing json: AccessTokenGoogle is deleted");
    stored.Delete();
    return {};
  }
}

}  // namespace

OAuthConnectionSettings GoogleDesktopGateway::Connection() const {
  return {.authorizationUrl = KinswayConstants::OAuth::GOOGLE_ENDPOINT,
          .redirectUrl = OAuthUtilities::GetOAuthRedirectUri(_isDev, "", false),
          .state = OAuthUtilities::OAuthRedirectLocalhostState(_port),
          .responseType = OAuthResponseType::Token};
}

Result<> GoogleDesktopGateway::ProofOf(const OAuthTokenData& answer) const {
  if (answer.authorizationToken.empty()) return Result<>::ErrorResult("Token is null");
  return Result<>::SuccessResult(Json::Object{{"access_token", answer.authorizationToken}});
}

IBrambleTask<InitAndLoginResultPtr> GoogleDesktopProvider::DoLogin(InitAndLoginResultPtr,
                                                                   CancellationToken token) {
  auto& params = ParamsAs<GooglePlayInitAndLoginParams>();
  if (params.requestGender)
    co_return InitAndLoginResult::ErrorResult("Gender request is not yet supported for GoogleDesktop");
  if (params.ToScopesArray().empty()) params.requestProfile = true;
  std::vector<std::string> scopes = params.ToScopesArray();

  GoogleToken stored = Read(_token);
  auto isAllowed = [&](const std::string& scope) { return std::ranges::count(stored.scopes, scope) > 0; };
  if (!stored.token.empty() && std::ranges::all_of(scopes, isAllowed)) {
    _cachedScopes = stored.scopes;  // needed when DoKinswayAuthorizedWithSuccess stores the token again
    co_return LoginSilently(Json::Object{{"access_token", stored.token}});
  }
  if (params.loginType == LoginType::SilentOnly)
    co_return InitAndLoginResult::ErrorResult(
        "SilentOnly login is not possible. Don't have saved access token");
  _cachedScopes = scopes;
  co_return co_await LoginOnPage(scopes, token);
}

void GoogleDesktopProvider::DoKinswayAuthorizedWithSuccess() {
  Log::Trace("GoogleDesktopProvider.DoKinswayAuthorizedWithSuccess()");
  if (const std::string& token = data()["access_token"].AsText(); !token.empty())
    _token.Save(Tools::JSONSerialize(GoogleToken{token, _cachedScopes}));
}

}  // namespace social_sdk

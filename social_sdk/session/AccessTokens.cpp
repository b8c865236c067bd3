#include "social_sdk/session/AccessTokens.h"

#include "engine/device/KeyStore.h"
#include "engine/device/Preferences.h"
#include "social_sdk/api/HttpExtentions.h"
#include "social_sdk/common/KinswayConstants.h"
#include "social_sdk/common/Log.h"

namespace social_sdk {

namespace {
struct AccessTokenData {
  ICachedAccessTokenGateway::Permissions permissions;
  std::optional<std::string> accessToken;
  FIELDS(permissions, accessToken)
};
}  // namespace

std::optional<std::string> PreferencesCachedAccessTokenGateway::LoadAccessToken(
    const std::string& key, const Permissions& permissionsRequired) {
  std::string sealed = ThePreferences().GetText(key);
  if (sealed.empty()) return std::nullopt;
  AccessTokenData stored;
  try {
    std::optional<std::string> text = KeyStore::Unprotect(sealed);
    if (!text) throw FormatError("The stored text was not encrypted on this device");
    stored = Tools::JSONDeserialize<AccessTokenData>(*text);
  } catch (const Error& error) {
    Log::Trace("Bad Json:");
    Log::Error("{0}.LoadAccessToken got exception while parsing json for {1}: {2}", ClassName(*this), key,
               error.Describe());
    return std::nullopt;
  }
  if (!permissionsRequired) return stored.accessToken;
  if (!stored.permissions || stored.permissions->empty()) return std::nullopt;
  auto isGranted = [&](const std::string& permission) {
    return std::ranges::count(*stored.permissions, permission) > 0;
  };
  return std::ranges::all_of(*permissionsRequired, isGranted) ? stored.accessToken : std::nullopt;
}

void PreferencesCachedAccessTokenGateway::SaveAccessToken(const std::string& key,
                                                          const std::string& accessToken,
                                                          const Permissions& permissions) {
  ThePreferences().SetText(
      key, KeyStore::Protect(Tools::JSONSerialize(AccessTokenData{permissions, accessToken})));
  ThePreferences().Save();
}

void TokenRequestExtensions::SendUpdateAccessTokenRequest(Ref<IHttpManager> http, std::string accessToken,
                                                          ApiRequestSessionPtr session,
                                                          Delegate<const TokenResponse&> callback,
                                                          CancellationToken token) {
  Log::Assert(session != nullptr, "SendRefreshTokenRequest: session is not null");
  auto fail = [callback](const ErrorPtr& error) {
    callback(TokenResponse{{ApiError::FromException(error)}});
  };
  if (accessToken.empty()) return fail(ArgumentMissingError("access_token"));
  ApiRequest request(session, KinswayConstants::ApiRequests::TOKEN_REQUEST,
                     Json::Object{{"access_token", accessToken}});
  HttpExtentions::RegisterRequest<TokenResponse>(http, request, token)
      .Done([callback](const TokenResponse& response) { callback(response); })
      .Fail(fail);
}

}  // namespace social_sdk

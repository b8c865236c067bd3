/*
 * Logs a player in on a provider's page and handles what the backend then says. LoginOnPage runs
 * the gateway's Login, which gives the settings from Connection to the controller, waits for its
 * callback and turns the answer into a proof with ProofOf. LoginSilently shows no page and takes a
 * proof that it is given. _wasSilentLogin remembers that the latest login was silent, and decides
 * whether a refusal by the backend may lead to a new login.
 */
#include "social_sdk/oauth/OAuthProvider.h"

#include "libs/tasks/BrambleTaskCompletionSource.h"
#include "social_sdk/api/HttpExtentions.h"
#include "social_sdk/common/Log.h"
#include "social_sdk/oauth/LocalhostOAuthController.h"
#include "social_sdk/oauth/WebViewOAuthController.h"

namespace social_sdk {

OAuthGateway::OAuthGateway(std::string appId, std::shared_ptr<IOAuthController> controller, bool isDev,
                           bool inBrowser)
    : _port(HttpExtentions::GetRandomUnusedPort()),
      _isDev(isDev),
      _appId(std::move(appId)),
      _oAuth(std::move(controller)) {
  if (_oAuth) return;
  if (inBrowser)
    _oAuth = std::make_shared<LocalhostOAuthController>(LocalhostOAuthSettings{_port, isDev});
  else
    _oAuth = std::make_shared<WebViewOAuthController>();
}

Result<> OAuthGateway::Init() {
  return _appId.empty() ? Result<>::ErrorResult(std::string(WhenNoClientId())) : Result<>::SuccessResult();
}

IBrambleTask<Result<>> OAuthGateway::Login(std::vector<std::string> scopes, CancellationToken token) {
  // The scopes are copied, not moved, because the second attempt needs them too.
  Result<> result = co_await LoginInner(scopes, token);
  if (result.errorMessage != "access_denied") co_return result;
  // The page may remember the wrong account, so log out and let the player try once more.
  Log::Trace("{0} error in {1}. Doing relogin", result.errorMessage, ClassName(*this));
  Logout();
  co_return co_await LoginInner(scopes, token);
}

IBrambleTask<Result<>> OAuthGateway::LoginInner(std::vector<std::string> scopes, CancellationToken token) {
  OAuthConnectionSettings connection = Connection();
  connection.appId = _appId;
  connection.permissions = std::move(scopes);
  BrambleTaskCompletionSource<OAuthResult> source;
  // The callback may come during this call or long after it, so the result goes through a
  // completion source. The lambda keeps its own copy of the source.
  _oAuth->Login(connection, [source](const OAuthResult& result) { source.TrySetValue(result); }, token);
  OAuthResult answer = co_await source.ResultTask();
  co_return answer.success ? ProofOf(answer.data)
                           : Result<>{.cancelled = answer.cancelled, .errorMessage = answer.errorMessage};
}

IBrambleTask<InitAndLoginResultPtr> OAuthProvider::DoInit(Platform, Json, InitAndLoginParamsPtr) {
  co_return std::make_shared<InitAndLoginResult>(GatewayAs<IOAuthGateway>().Init());
}

InitAndLoginResultPtr OAuthProvider::LoginSilently(Json proof) {
  _wasSilentLogin = true;
  return InitAndLoginResult::SuccessResult(std::move(proof));
}

IBrambleTask<InitAndLoginResultPtr> OAuthProvider::LoginOnPage(std::vector<std::string> scopes,
                                                               CancellationToken token) {
  _wasSilentLogin = false;
  Result<> result = co_await GatewayAs<IOAuthGateway>().Login(scopes, token);
  // The flag may not be set when the player has cancelled, so this message counts as a
  // cancellation too.
  result.cancelled |= result.errorMessage == "Login was cancelled by user";
  co_return std::make_shared<InitAndLoginResult>(result);
}

void OAuthProvider::DoLogout() {
  _token.Delete();
  GatewayAs<IOAuthGateway>().Logout();
}

ProviderAuthFeedBack OAuthProvider::DoKinswayAuthorizedWithError(const ApiError& error) {
  Provider::DoKinswayAuthorizedWithError(error);
  _token.Delete();
  // Reading the flag also clears it, so one silent login allows at most one new try. A refusal
  // after a login on the page gets the default answer.
  if (!std::exchange(_wasSilentLogin, false)) return {};
  Logout();
  return {.canTryReauthorize = true};
}

}  // namespace social_sdk

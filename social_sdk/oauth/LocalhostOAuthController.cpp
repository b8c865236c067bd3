#include "social_sdk/oauth/LocalhostOAuthController.h"

#include "engine/device/KeyStore.h"
#include "social_sdk/common/Log.h"
#include "social_sdk/oauth/OAuthUtilities.h"
#include "social_sdk/web/KinswayHttpListener.h"
#include "social_sdk/web/UrlOpener.h"

namespace social_sdk {

namespace {

constexpr float minutesForThePlayer = 5, minutesToAnswer = 1;

constexpr char DEFAULT_REDIRECT_DATA[] = R"(<!DOCTYPE html>
<html><head></head><body></body><script>
if (!location.pathname.includes("/parse")) {
  const link = location.href, hasAnchor = link.includes("#"), mark = link.indexOf(hasAnchor ? "#" : "?");
  location.href = location.pathname.replace(/\/$/, "") + "/parse?" + (mark < 0 ? "" : link.substring(mark + 1)) +
      (hasAnchor ? "&__use_anchor__=1" : "");
} else {
  document.body.textContent = "Please return to the app.";
  location.href = "{0}";
}
</script></html>
)";

template <class T>
OAuthResult FailureOf(const Result<T>& step) {
  return step.cancelled ? OAuthResult::CanceledResult() : OAuthResult::ErrorResult(step.errorMessage);
}

}  // namespace

LocalhostOAuthController::LocalhostOAuthController(LocalhostOAuthSettings settings,
                                                   std::shared_ptr<IOAuthResultParser> parser,
                                                   std::shared_ptr<IKinswayHttpListener> httpListener,
                                                   std::shared_ptr<IUrlOpener> urlOpener,
                                                   std::shared_ptr<IActiveWindowSelector> windowSelector)
    : _settings(std::move(settings)),
      _parser(parser ? std::move(parser) : std::make_shared<DefaultOAuthParser>()),
      _httpListener(httpListener ? std::move(httpListener) : std::make_shared<KinswayHttpListener>()),
      _urlOpener(urlOpener ? std::move(urlOpener) : std::make_shared<UrlOpener>()),
      _windowSelector(std::move(windowSelector)) {}

void LocalhostOAuthController::Login(OAuthConnectionSettings connection, Callback callback,
                                     CancellationToken token) {
  // Cancels an earlier login. Otherwise its time-out would stop the listener during the new login.
  std::exchange(_login, {}).Cancel();
  _cancelling = token.Register([login = _login]() mutable { login.Cancel(); });
  auto finish = [this, callback](const OAuthResult& result) {
    StopHttpListener();
    callback(result);
  };
  LoginAsync(std::move(connection), _login.token())
      .Done(this, finish)
      .Fail(this, [finish](const ErrorPtr& error) {
        finish(error.As<CancellationError>()
                   ? OAuthResult{.cancelled = true, .errorMessage = "Operation was canceled with token"}
                   : OAuthResult::ExceptionResult(error));
      });
}

IBrambleTask<OAuthResult> LocalhostOAuthController::LoginAsync(OAuthConnectionSettings connection,
                                                               CancellationToken token) {
  // Any web page in the player's browser can call the listener, and could log him in to a stranger's account.
  // So the listener's path ends in a secret that is new for each login.
  std::string path = OAuthUtilities::LOCALHOST_PATH;
  if (connection.state == OAuthUtilities::OAuthRedirectLocalhostState(_settings.port)) {
    std::string secret = "/" + KeyStore::NewSecret();
    path += secret;
    connection.state += secret;
  }
  _httpListener->Start({path}, _settings.port);
  std::string url = OAuthUtilities::BuildOAuthUri(connection);
  Log::Trace("LocalhostOAuthController. Opening URL: " + OAuthUtilities::WithoutQuery(url));
  if (_windowSelector) _window = _windowSelector->GetActiveWindow();
  _urlOpener->OpenUrl(url);

  Result<std::string> request = co_await _httpListener->Listen(minutesForThePlayer, token);
  if (!request.success) co_return FailureOf(request);
  Log::Trace("LocalhostOAuthController. Got request to {0}. Seding Response...",
             OAuthUtilities::WithoutQuery(request.data));
  Result<> sent = co_await _httpListener->SendResponse(LocalPage(), minutesToAnswer, token);
  if (!sent.success) co_return FailureOf(sent);

  _httpListener->Start({path + "/parse"}, _settings.port);
  request = co_await _httpListener->Listen(minutesForThePlayer, token);
  if (!request.success) co_return FailureOf(request);
  Log::Trace("LocalhostOAuthController. Redirected to second url: " +
             OAuthUtilities::WithoutQuery(request.data));
  sent = co_await _httpListener->SendResponse(LocalPage(), minutesToAnswer, token);
  Log::Assert(sent.success, "Sending result to the final OAuth page ended with error: " + sent.errorMessage);
  co_return _parser->GetOAuthResult(request.data, connection.responseType);
}

void LocalhostOAuthController::Logout() {
  StopHttpListener();
  std::exchange(_login, {}).Cancel();
}

std::string LocalhostOAuthController::LocalPage() const {
  if (!_settings.testReturnData.empty()) return _settings.testReturnData;
  return ReplaceAll(DEFAULT_REDIRECT_DATA, "{0}",
                    OAuthUtilities::GetOAuthRedirectUri(_settings.isDev, "", false));
}

void LocalhostOAuthController::StopHttpListener() {
  _httpListener->Stop();
  if (_windowSelector) _windowSelector->BringWindowToFront(_window);
}

}  // namespace social_sdk

/*
 * Runs one login at a time in a web view. Login stores the settings and the callback, then shows
 * the page. From there the view's events decide: a page that IsResponsePage accepts is parsed into
 * a result, an error fails the login, and closing the view cancels it. Finish and OnClosed take
 * the callback out of _callback before they call it, so a login isn't answered twice.
 */
#include "social_sdk/oauth/WebViewOAuthController.h"

#include "libs/http/Uri.h"
#include "social_sdk/common/KinswayConstants.h"
#include "social_sdk/common/Log.h"
#include "social_sdk/oauth/OAuthUtilities.h"
#include "social_sdk/providers/Factory.h"

namespace social_sdk {

namespace {

// Accepts only https: without encryption, anybody could have sent the page.
bool IsResponsePage(const http::Uri& page, const http::Uri& redirect) {
  using namespace KinswayConstants::ApiRequests;
  // After a login through the proxy page, the answer is read from the page that follows it, so the
  // proxy's own address is skipped.
  return page.scheme == "https" && page.host == redirect.host &&
         page.path ==
             (redirect.path == LOGIN_SUCCESS_PROXY_REDIRECT ? LOGIN_SUCCESS_REDIRECT : redirect.path);
}

}  // namespace

WebViewOAuthController::WebViewOAuthController(std::shared_ptr<IWebViewAdapter> webView,
                                               std::shared_ptr<IOAuthResultParser> parser)
    : _webView(webView ? std::move(webView) : Factory::CreateWebViewAdapter("")),
      _parser(parser ? std::move(parser) : std::make_shared<DefaultOAuthParser>()) {
  // Without a view the controller still exists, but Login then answers with an error and Logout
  // does nothing.
  if (!Log::Assert(_webView != nullptr, "Checking webView")) return;
  _webView->OnPageStarted.Add(this, &WebViewOAuthController::OnPageStarted);
  _webView->OnPageErrorReceived.Add(this, &WebViewOAuthController::OnErrorReceived);
  _webView->OnClosed.Add(this, &WebViewOAuthController::OnClosed);
}

void WebViewOAuthController::Login(OAuthConnectionSettings connection, Callback callback,
                                   CancellationToken token) {
  if (!_webView) return callback(OAuthResult::ErrorResult("This device has no web view"));
  if (token.isCancelled()) return callback(OAuthResult::CanceledResult());
  std::string url = OAuthUtilities::BuildOAuthUri(connection);
  Log::Trace("WebViewOAuthController.Login() request : " + OAuthUtilities::WithoutQuery(url));
  if (auto* closeable = dynamic_cast<ICloseableWebView*>(_webView.get())) {
    if (connection.closeUrls.empty()) {
      constexpr char error[] = "WebViewOAuthController.Login(Connection settings.CloseUrls is null or empty)";
      Log::Error(error);
      return callback(OAuthResult::ErrorResult(error));
    }
    closeable->SetCloseUrls(connection.closeUrls);
  }
  // The checks above come first, so that a refused login doesn't disturb the one under way. From
  // here on the new login replaces it, and the old caller is told that it was cancelled.
  if (_callback) Finish(OAuthResult::CanceledResult());
  _connectionSettings = std::move(connection);
  _callback = std::move(callback);
  _cancelling = token.Register([this] { Finish(OAuthResult::CanceledResult()); });
  // Comes last, because the editor's adapter raises OnPageStarted during this call, and the
  // handler needs the settings and the callback.
  _webView->Show(url);
}

void WebViewOAuthController::OnPageStarted(const std::string& url) {
  std::string shown = OAuthUtilities::WithoutQuery(url);
  std::optional<http::Uri> page = http::Uri::Parse(shown),
                           redirect = http::Uri::Parse(_connectionSettings.redirectUrl);
  if (!page || !redirect)
    return Log::Trace("WebViewOAuthController.OnPageStarted(uri are not well formed : {0}, {1})", shown,
                      _connectionSettings.redirectUrl);
  if (!IsResponsePage(*page, *redirect))
    return Log::Trace("WebViewOAuthController.OnPageStarted(skip page: {0})", shown);
  // The parser gets the full address, since the code or token is in the part that `shown` lacks.
  OAuthResult result = _parser->GetOAuthResult(url, _connectionSettings.responseType);
  Log::Trace("WebViewOAuthController.OnPageStarted(url for results : {0}). Result received: {1}", shown,
             result.ToString());
  Finish(result);
}

void WebViewOAuthController::OnErrorReceived(const std::string& url, int code, const std::string& message) {
  Log::Trace("WebViewOAuthController.OnErrorReceived({0}, {1}, {2})", OAuthUtilities::WithoutQuery(url), code,
             message);
  Finish(OAuthResult::ErrorResult(message, code));
}

void WebViewOAuthController::OnClosed() {
  Log::Trace("WebViewOAuthController.OnClosed()");
  _cancelling.End();
  std::exchange(_callback, {})(OAuthResult::CanceledResult());
}

// Hides the view before the callback, which may begin the next login.
void WebViewOAuthController::Finish(const OAuthResult& result) {
  // Taken out before Hide, because the editor's adapter raises OnClosed from Hide, which would
  // otherwise answer this login as cancelled.
  Callback callback = std::exchange(_callback, {});
  _cancelling.End();
  _webView->Hide();
  callback(result);
}

void WebViewOAuthController::Logout() {
  Log::Trace("WebViewOAuthController.Logout()");
  if (!_webView) return;
  // The page may recognise the player by its cookies, which would spoil the second try in
  // OAuthGateway::Login.
  _webView->ClearCookies();
  Finish(OAuthResult::CanceledResult());
}

}  // namespace social_sdk

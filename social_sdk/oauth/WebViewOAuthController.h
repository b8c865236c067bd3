#pragma once

#include "social_sdk/oauth/OAuthParsers.h"
#include "social_sdk/oauth/WebViewAdapters.h"

namespace social_sdk {

// Shows the provider's page in a web view. When the view reaches the backend's page, the login's result is
// read from the page's address.
class WebViewOAuthController final : public IOAuthController, public Tracked {
 public:
  // If an argument is null, the platform's web view or the default parser is used.
  explicit WebViewOAuthController(std::shared_ptr<IWebViewAdapter> webView = nullptr,
                                  std::shared_ptr<IOAuthResultParser> parser = nullptr);

  void Login(OAuthConnectionSettings connection, Callback callback, CancellationToken token) override;
  void Logout() override;

 private:
  void OnPageStarted(const std::string& url);
  void OnErrorReceived(const std::string& url, int code, const std::string& message);
  void OnClosed();
  void Finish(const OAuthResult& result);

  std::shared_ptr<IWebViewAdapter> _webView;
  std::shared_ptr<IOAuthResultParser> _parser;
  OAuthConnectionSettings _connectionSettings;
  Callback _callback;  // for the login that is under way
  Subscription _cancelling;
};

}  // namespace social_sdk

/*
 * Passes the events of a web view on to whoever shows a login page in it. On a phone they come
 * from the engine's view. In the editor Visit makes them up, so that the same login code runs
 * without a page.
 */
#include "social_sdk/oauth/WebViewAdapters.h"

#include "engine/device/services/WebView.h"
#include "libs/tasks/BrambleTasksUtilities.h"
#include "social_sdk/common/Log.h"
#include "social_sdk/oauth/OAuthUtilities.h"

namespace social_sdk {

void AndroidWebViewAdapter::Show(std::string url) {
  WebView& view = TheWebView();
  if (view.isShown()) {
    Log::Error("Web view is shown already. Closing");
    Hide();
  }
  auto relay = [](const char* name, const Event<const std::string&>& event) {
    return [name, &event](const std::string& page) {
      Log::Trace("AndroidWebViewAdapter : {0} ({1})", name, OAuthUtilities::WithoutQuery(page));
      event.Raise(page);
    };
  };
  // Subscriptions may be left from a view that closed by itself, and would pass each event on
  // twice.
  _showing.clear();
  _showing.push_back(view.onPageStarted.Add(relay("onPageStarted", OnPageStarted)));
  _showing.push_back(view.onPageFinished.Add(relay("onPageFinished", OnPageFinished)));
  _showing.push_back(view.onError.Add([this](const std::string& page, int code, const std::string& error) {
    Log::Trace("AndroidWebViewAdapter : onErrorReceived({0}, {1}, {2})", OAuthUtilities::WithoutQuery(page),
               code, error);
    OnPageErrorReceived.Raise(page, code, error);
  }));
  _showing.push_back(view.onClosed.Add([this] {
    Log::Trace("AndroidWebViewAdapter : onClosed()");
    OnClosed.Raise();
  }));
  view.Show(std::move(url), _closeUrls);
}

void AndroidWebViewAdapter::Hide() {
  // Unsubscribing comes first, so that hiding the view from the game's side doesn't raise
  // OnClosed.
  _showing.clear();
  TheWebView().Hide();
}

void AndroidWebViewAdapter::ClearCookies() { TheWebView().ClearCookies(); }

void EditorWebViewAdapter::Show(std::string url) {
  // Planned before the visit, because a handler of the visit's events may destroy this adapter.
  if (!redirectUrl.empty()) BrambleTasksUtilities::Delay(1s).Done(this, [this] { Visit(redirectUrl); });
  Visit(url);
}

void EditorWebViewAdapter::Visit(const std::string& url) {
  Ref<EditorWebViewAdapter> self = this;
  OnPageStarted.Raise(url);
  if (self) OnPageFinished.Raise(url);
}

}  // namespace social_sdk

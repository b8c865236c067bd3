#pragma once

#include <string>
#include <vector>

#include "libs/base/Event.h"

namespace engine {

// A web page inside the game. Its events come in later frames.
class WebView {
 public:
  // Shows a page, and closes by itself when it comes to one of `closeAddresses`.
  void Show(std::string address, std::vector<std::string> closeAddresses);
  void Hide() { _isShown = false; }
  void ClearCookies() {}
  bool isShown() const { return _isShown; }

  Event<const std::string&> onPageStarted, onPageFinished;
  Event<const std::string& /* address */, int /* code */, const std::string& /* text */> onError;
  Event<> onClosed;

  // No page is shown here. Instead the view reports visits of these pages, one after the other, as during a
  // player's login. If there are none, it reports an error.
  std::vector<std::string> visits;
  std::string shown;

 private:
  void Visit(const std::vector<std::string>& pages, size_t place,
             const std::vector<std::string>& closeAddresses);
  bool _isShown = false;
};

WebView& TheWebView();

}  // namespace engine

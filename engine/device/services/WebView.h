#pragma once

#include <string>
#include <vector>

#include "libs/base/Event.h"

namespace engine {

// Shows web pages inside the game. All events are raised in later frames.
class WebView {
 public:
  // Shows a page. The view closes at an address that begins with one of `closeAddresses`.
  void Show(std::string address, std::vector<std::string> closeAddresses);
  void Hide() { _isShown = false; }
  void ClearCookies() {}
  bool isShown() const { return _isShown; }

  Event<const std::string&> onPageStarted, onPageFinished;
  Event<const std::string& /* address */, int /* code */, const std::string& /* text */> onError;
  Event<> onClosed;

  // This simulated view shows nothing. Show raises events as if the player opened these pages one after the
  // other, or onError if there are none.
  std::vector<std::string> visits;
  std::string shown;

 private:
  void Visit(const std::vector<std::string>& pages, size_t place,
             const std::vector<std::string>& closeAddresses);
  bool _isShown = false;
};

WebView& TheWebView();

}  // namespace engine

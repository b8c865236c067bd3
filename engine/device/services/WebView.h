#pragma once

#include <string>
#include <vector>

#include "libs/base/Event.h"

namespace engine {

// Shows web pages inside the game. All events are raised in later frames.
class WebView {
 public:
  // Shows a page. The view closes by itself when it opens a page whose address begins with one of
  // `closeAddresses`.
  void Show(std::string address, std::vector<std::string> closeAddresses);
  void Hide() { _isShown = false; }
  void ClearCookies() {}
  bool isShown() const { return _isShown; }

  Event<const std::string&> onPageStarted, onPageFinished;
  Event<const std::string& /* address */, int /* code */, const std::string& /* text */> onError;
  Event<> onClosed;

  // This simulated view shows nothing. Show raises the same events as if the player then opened the pages in
  // `visits` one after the other, for example during a login. If `visits` is empty, Show raises onError.
  std::vector<std::string> visits;
  std::string shown;

 private:
  void Visit(const std::vector<std::string>& pages, size_t place,
             const std::vector<std::string>& closeAddresses);
  bool _isShown = false;
};

WebView& TheWebView();

}  // namespace engine

#pragma once

#include <string>
#include <vector>

namespace engine {

// Opens web pages outside the game.
class Browser {
 public:
  // True for web pages. Links to other apps can't be opened.
  static bool CanOpen(std::string_view address) {
    return address.starts_with("https://") || address.starts_with("http://");
  }
  void Open(const std::string& address);

  // Whether Open shows web pages in the desktop's browser. Otherwise it only adds the address to `opened`.
  bool hasDesktop = false;
  std::vector<std::string> opened;  // all addresses that Open was called with
};

Browser& TheBrowser();

}  // namespace engine

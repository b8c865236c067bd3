#pragma once

#include <string>
#include <vector>

namespace engine {

// Opens addresses outside the game: web pages, the game's page in the store.
class Browser {
 public:
  // False for links of other apps: none are installed here.
  static bool CanOpen(std::string_view address) {
    return address.starts_with("https://") || address.starts_with("http://");
  }
  void Open(const std::string& address);

  // Whether http and https addresses open in the desktop's browser. Other addresses are only recorded.
  bool hasDesktop = false;
  std::vector<std::string> opened;  // all addresses that Open was called with
};

Browser& TheBrowser();

}  // namespace engine

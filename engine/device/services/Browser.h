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

  // The stand-in hands http and https addresses to the desktop, once a window is open; others lead nowhere.
  bool hasDesktop = false;
  std::vector<std::string> opened;  // all that were asked for
};

Browser& TheBrowser();

}  // namespace engine

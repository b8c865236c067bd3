#pragma once

#include <string>

namespace social_sdk {

// Opens an address in the system's browser.
class IUrlOpener {
 public:
  virtual ~IUrlOpener() = default;
  virtual void OpenUrl(const std::string& url) = 0;
};

class UrlOpener final : public IUrlOpener {
 public:
  void OpenUrl(const std::string& url) override;
};

}  // namespace social_sdk

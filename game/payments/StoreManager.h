#pragma once

#include <string>

#include "game/payments/IStoreManager.h"
#include "libs/base/Namespaces.h"

namespace core {
class ISettings;
}

namespace payments {

class StoreManager final : public IStoreManager {
 public:
  explicit StoreManager(ISettings& settings) : _settings(settings) {}
  void OpenSelfStorePage() override;

  // The game's pages in the two stores and on the web.
  std::string androidLink() const;
  std::string iosLink() const;
  std::string webLink() const;

 private:
  ISettings& _settings;
};

}  // namespace payments

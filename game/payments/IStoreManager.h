#pragma once

namespace payments {

class IStoreManager {
 public:
  virtual ~IStoreManager() = default;

  // Opens the game's own page in the store of the platform.
  virtual void OpenSelfStorePage() = 0;
};

}  // namespace payments

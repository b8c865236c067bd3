#pragma once

namespace ads {

class IAdManager {
 public:
  virtual ~IAdManager() = default;
  // The player's account is another one.
  virtual void UpdateKinswayData() = 0;
};

}  // namespace ads

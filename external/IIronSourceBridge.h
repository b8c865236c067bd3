#pragma once

#include <string>

namespace external {

// The SDK that shows advertisements.
class IIronSourceBridge {
 public:
  virtual ~IIronSourceBridge() = default;
  virtual bool alreadyInitialized() const = 0;

  // Before it starts.
  virtual void SetCustomUserId(const std::string& id) = 0;
  virtual void SetGDPRConsent(bool consent) = 0;
  virtual void SetCCPACompliance(bool compliance) = 0;
  virtual void StartAdsInitializationProcess() = 0;
};

}  // namespace external

#pragma once

namespace core {

class IIoC;

// A service that needs to know which container made it. For example, there may be three sets of the shop's
// services: for the player's shop, for a neighbour's and for an outpost. Each service looks up the others in
// its own container.
class IIoCContextReceiver {
 public:
  virtual ~IIoCContextReceiver() = default;
  virtual void SetIoCContext(IIoC& ioc) = 0;
};

}  // namespace core

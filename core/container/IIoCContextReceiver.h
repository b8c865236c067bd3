#pragma once

namespace core {

class IIoC;

// A service that wants to know which container made it: the shop's services serve the player's own shop, a
// neighbour's and an outpost from three containers, and look for their siblings in their own.
class IIoCContextReceiver {
 public:
  virtual ~IIoCContextReceiver() = default;
  virtual void SetIoCContext(IIoC& ioc) = 0;
};

}  // namespace core

#pragma once

namespace core {

class IIoC;

// A service that needs to know which container made it: the player's shop, a visited neighbour's shop and an
// outpost each have a container of their own.
class IIoCContextReceiver {
 public:
  virtual ~IIoCContextReceiver() = default;
  virtual void SetIoCContext(IIoC& ioc) = 0;
};

}  // namespace core

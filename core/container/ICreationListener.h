#pragma once

namespace core {

class IIoC;

// Told by the container once the object is complete, constructor and all, and can be looked up. A base class
// that hands out `this` does it here: in its own constructor the rest of the object isn't there yet.
class ICreationListener {
 public:
  virtual ~ICreationListener() = default;
  virtual void OnCreated(IIoC& ioc) = 0;
};

}  // namespace core

#pragma once

namespace core {

class IIoC;

// OnCreated is called right after the constructor. A service can already be looked up then. A base class that
// passes `this` to others must do it here: during its constructor, the derived class's members don't exist
// yet.
class ICreationListener {
 public:
  virtual ~ICreationListener() = default;
  virtual void OnCreated(IIoC& ioc) = 0;
};

}  // namespace core

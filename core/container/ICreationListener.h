#pragma once

namespace core {

class IIoC;

// OnCreated is called after the constructor. A service can already be looked up in the container then. A base
// class that passes `this` to others must do so here: during its own constructor, the derived parts of the
// object don't exist yet.
class ICreationListener {
 public:
  virtual ~ICreationListener() = default;
  virtual void OnCreated(IIoC& ioc) = 0;
};

}  // namespace core

#pragma once

namespace core {

class IIoC;

// OnCreated is called right after the constructor. If the object is a service, other code can already look it
// up at that time. A base class that passes `this` to other objects must do it in OnCreated: while its
// constructor runs, the members of the derived class don't exist yet.
class ICreationListener {
 public:
  virtual ~ICreationListener() = default;
  virtual void OnCreated(IIoC& ioc) = 0;
};

}  // namespace core

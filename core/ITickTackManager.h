#pragma once

namespace core {

class ITicktackable {
 public:
  virtual void TickTack() = 0;

 protected:
  ~ITicktackable() = default;
};

// Calls objects in every frame, or after all updates of every frame, in the order they were registered.
class ITickTackManager : public ITicktackable {
 public:
  virtual ~ITickTackManager() = default;
  // One registered twice is called twice. Unregister before you go.
  virtual void Register(ITicktackable& ticktackable, bool isLateUpdate = false) = 0;
  virtual void Unregister(ITicktackable& ticktackable) = 0;
  virtual void LateTickTack() = 0;
};

}  // namespace core

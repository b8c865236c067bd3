#pragma once

namespace core {

// What lies over the scene: windows, bubbles, tooltips. The window kit offers it.
class IResyncedUI {
 public:
  // Removes all of it: the player's state is about to come anew.
  virtual void ResetUI() = 0;

 protected:
  ~IResyncedUI() = default;
};

}  // namespace core

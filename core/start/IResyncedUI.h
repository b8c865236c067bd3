#pragma once

namespace core {

// The interface in front of the scene: windows, bubbles and tooltips. Implemented in gui/.
class IResyncedUI {
 public:
  // Removes everything, because the player's state is about to be sent again.
  virtual void ResetUI() = 0;

 protected:
  ~IResyncedUI() = default;
};

}  // namespace core

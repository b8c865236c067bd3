#pragma once

namespace core {

// The user interface in front of the scene: windows, bubbles and tooltips. Implemented in gui/.
class IResyncedUI {
 public:
  // Closes all windows, bubbles and tooltips before the player's state is loaded again.
  virtual void ResetUI() = 0;

 protected:
  ~IResyncedUI() = default;
};

}  // namespace core

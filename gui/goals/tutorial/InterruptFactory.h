#pragma once

#include <functional>

#include "gui/goals/tutorial/MarkerConfig.h"

namespace goals_gui {

// Returns true if a marker is no longer needed, because the player has already done what it asks for. The
// function is called in every frame.
using Interrupt = std::function<bool()>;

struct InterruptFactory {
  // Returns an empty function if the marker's `interruptType` is `none`.
  static Interrupt CreateInterrupt(const MarkerConfig& config);
};

}  // namespace goals_gui

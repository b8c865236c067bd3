#pragma once

#include <functional>

#include "gui/goals/tutorial/MarkerConfig.h"

namespace goals_gui {

// Called in every frame. Returns true if the player has already done what the marker asks for.
using Interrupt = std::function<bool()>;

struct InterruptFactory {
  // Empty if the marker's `interruptType` is `none`.
  static Interrupt CreateInterrupt(const MarkerConfig& config);
};

}  // namespace goals_gui

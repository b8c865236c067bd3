#pragma once

#include <functional>

#include "gui/goals/tutorial/MarkerConfig.h"

namespace goals_gui {

// Called in every frame. Returns true if the player has reached the marker's aim in another way.
using Interrupt = std::function<bool()>;

struct InterruptFactory {
  // Empty for a marker without an interrupt.
  static Interrupt CreateInterrupt(const MarkerConfig& config);
};

}  // namespace goals_gui

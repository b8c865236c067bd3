#pragma once

#include <functional>

#include "gui/goals/tutorial/MarkerConfig.h"

namespace goals_gui {

// Called in every frame: whether the player has done in another way what the marker leads to.
using Interrupt = std::function<bool()>;

struct InterruptFactory {
  // Empty for a marker without one.
  static Interrupt CreateInterrupt(const MarkerConfig& config);
};

}  // namespace goals_gui

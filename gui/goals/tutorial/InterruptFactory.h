#pragma once

#include <functional>

#include "gui/goals/tutorial/MarkerConfig.h"

namespace goals_gui {

// Is asked in every frame whether what a marker leads to has happened by other means.
using Interrupt = std::function<bool()>;

struct InterruptFactory {
  // Empty for a marker without one.
  static Interrupt CreateInterrupt(const MarkerConfig& config);
};

}  // namespace goals_gui

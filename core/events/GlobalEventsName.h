#pragma once

#include <cstdint>

#include "libs/base/ResettableSingleton.h"

namespace core {

struct GlobalEventsName {
  // The number of connects to the game server so far, plus one. Changed only by the command dispatcher.
  static int32_t& EventGeneration() { return base::ResettableSingleton<Generation>().value; }

 private:
  struct Generation {
    int32_t value = 1;
  };
};

}  // namespace core

#pragma once

#include <cstdint>

#include "libs/base/ResettableSingleton.h"

namespace core {

struct GlobalEventsName {
  // Each connect to the game server adds one. So events can find listeners from earlier sessions.
  static int32_t& EventGeneration() { return base::ResettableSingleton<Generation>().value; }

 private:
  struct Generation {
    int32_t value = 1;
  };
};

}  // namespace core

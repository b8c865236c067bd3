#pragma once

#include <cstdint>

#include "libs/base/ResettableSingleton.h"

namespace core {

struct GlobalEventsName {
  // The number of the current session: each connect to the game server adds one. Events use it to find
  // listeners that were added in earlier sessions.
  static int32_t& EventGeneration() { return base::ResettableSingleton<Generation>().value; }

 private:
  struct Generation {
    int32_t value = 1;
  };
};

}  // namespace core

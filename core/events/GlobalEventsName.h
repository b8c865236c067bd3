#pragma once

#include <cstdint>

#include "libs/base/ResettableSingleton.h"

namespace core {

struct GlobalEventsName {
  // How many syncs with the game server have begun, the start of the program counting as the first. The
  // command dispatcher alone raises it.
  static int32_t& EventGeneration() { return base::ResettableSingleton<Generation>().value; }

 private:
  struct Generation {
    int32_t value = 1;
  };
};

}  // namespace core

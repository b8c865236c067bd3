#pragma once

#include <cstdint>

namespace demo {

class Stage;

// What client and town hold on to. Over hours of play none of it may grow.
struct Census {
  // Forgets what the stage has noted of commands and log, which would be counted too.
  static Census Take(Stage& stage);

  int64_t bytes = 0, components = 0, listeners = 0;
};

}  // namespace demo

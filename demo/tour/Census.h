#pragma once

#include <cstdint>

namespace demo {

class PlayedClient;

// Counts what client and town keep in memory. During hours of play none of it may grow.
struct Census {
  // Takes the count. It clears the client's notes of commands and log, which would be counted too.
  static Census Take(PlayedClient& client);

  int64_t bytes = 0, components = 0, listeners = 0;
};

}  // namespace demo

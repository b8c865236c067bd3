#pragma once

#include <cstdint>

namespace demo {

class PlayedClient;

// Counts what the client and the fake servers keep in memory. These numbers must not grow during hours of
// play.
struct Census {
  // First clears the client's lists of commands and log lines, so that they aren't counted.
  static Census Take(PlayedClient& client);

  int64_t bytes = 0, components = 0, listeners = 0;
};

}  // namespace demo

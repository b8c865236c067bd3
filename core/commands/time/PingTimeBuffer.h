#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <unordered_map>

namespace commands {

// Measures how long a message takes to reach the server, and averages the last five measurements. Clock times
// are in seconds. Results are in milliseconds, for one direction.
class PingTimeBuffer {
 public:
  // Notes a sent ping. Returns the key that the answer will contain.
  uint32_t Ping(double now);
  // Returns how many milliseconds the answered ping took to the server, or -1 if no such ping is waiting.
  int32_t Pong(uint32_t key, double now);
  void Clear();
  // Milliseconds; 0 at the beginning, and -1 after Clear until the next answer.
  int32_t average() const { return _average; }

 private:
  static constexpr size_t PING_BUFFER_SIZE = 5;
  static constexpr size_t MAX_PING_WAITERS = 10;
  void Add(int32_t ping);

  std::array<int32_t, PING_BUFFER_SIZE> _pingsMs = {};
  size_t _pingsOverall = 0;
  int32_t _average = 0;
  uint32_t _nextPingId = 0;
  std::unordered_map<uint32_t, double> _waitForPings;  // by key: when the ping was sent
};

}  // namespace commands

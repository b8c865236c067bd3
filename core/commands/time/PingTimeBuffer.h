#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <unordered_map>

namespace commands {

// How long it takes to reach the server: matches answers with pings and keeps the mean of the latest five.
// All clock times are seconds, all results one way and in milliseconds.
class PingTimeBuffer {
 public:
  // Returns the key that the answer will carry.
  uint32_t Ping(double now);
  // -1 for a key that nobody waits for.
  int32_t Pong(uint32_t key, double now);
  void Clear();
  // 0 before the first ping, -1 when there is none since Clear.
  int32_t average() const { return _average; }

 private:
  static constexpr size_t PING_BUFFER_SIZE = 5;
  static constexpr size_t MAX_PING_WAITERS = 10;
  void Add(int32_t ping);

  std::array<int32_t, PING_BUFFER_SIZE> _pingsMs = {};
  size_t _pingsOverall = 0;
  int32_t _average = 0;
  uint32_t _nextPingId = 0;
  std::unordered_map<uint32_t, double> _waitForPings;  // when they were sent
};

}  // namespace commands

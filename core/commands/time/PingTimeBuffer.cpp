/*
 * Matches answers to sent pings by key and keeps a ring of the latest delays, whose average is
 * recomputed at each answer.
 */
#include "core/commands/time/PingTimeBuffer.h"

#include <algorithm>
#include <numeric>

#include "libs/base/Numbers.h"
#include "libs/logging/CustomLog.h"

namespace commands {

uint32_t PingTimeBuffer::Ping(double now) {
  // Unanswered pings would otherwise pile up. Answers to the dropped ones then count as unknown.
  if (_waitForPings.size() > MAX_PING_WAITERS) {
    _waitForPings.clear();
    logging::CustomLog::LogWarning("FLUSHING PING BUFFER CAUSE ITS FULL");
  }
  _waitForPings[++_nextPingId] = now;
  return _nextPingId;
}

int32_t PingTimeBuffer::Pong(uint32_t key, double now) {
  auto ping = _waitForPings.find(key);
  if (ping == _waitForPings.end()) return -1;
  // Half of the round trip: 0.12 seconds between ping and answer give 60 ms.
  int32_t delay = base::ToInt32((now - ping->second) * 1000 / 2);
  _waitForPings.erase(ping);
  Add(delay);
  return delay;
}

void PingTimeBuffer::Add(int32_t ping) {
  _pingsMs[_pingsOverall++ % PING_BUFFER_SIZE] = ping;
  // At least 1, because _pingsOverall was just incremented, so the division is defined.
  auto count = ptrdiff_t(std::min(_pingsOverall, PING_BUFFER_SIZE));
  _average = int32_t(std::accumulate(_pingsMs.begin(), _pingsMs.begin() + count, int64_t(0)) / count);
}

void PingTimeBuffer::Clear() {
  // _nextPingId is kept, so that a late answer to an earlier ping can't match a new one.
  _waitForPings.clear();
  _pingsOverall = 0;
  _average = -1;
}

}  // namespace commands

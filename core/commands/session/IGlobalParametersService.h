#pragma once

#include <cstdint>

namespace commands {

// How much the player has played and paid so far, for the statistics. The server sends them after each
// connect; the Increment functions add to them until the next one.
class IGlobalParametersService {
 public:
  virtual ~IGlobalParametersService() = default;
  virtual void IncrementPaymentComplete() = 0;
  virtual void IncrementRunnerWinBoss() = 0;

  virtual int64_t PlayedTotal() const = 0;  // seconds, including the current session
  virtual int32_t RunnerBossesKilled() const = 0;
  virtual int32_t PaymentCount() const = 0;
};

}  // namespace commands

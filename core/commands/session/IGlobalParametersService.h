#pragma once

#include <cstdint>

namespace commands {

// How much the player has played and paid so far, for the statistics. The two Increment functions count only
// until the next sync, which brings the server's numbers.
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

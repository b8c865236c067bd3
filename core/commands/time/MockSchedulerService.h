#pragma once

#include "core/commands/time/ISchedulerService.h"

namespace commands {

// Replaces the scheduler while the player visits a neighbour's shop. Each look-up returns a new timer that
// never ends.
class MockSchedulerService final : public ISchedulerService {
 public:
  using ISchedulerService::Register;
  std::shared_ptr<Timer> Register(std::string timerIdent, double expiredTime, double startedTime,
                                  Timer::Action callBack) override;
  std::shared_ptr<Timer> TryGetTimer(std::string_view timerIdent) override;
  bool HasTimer(std::string_view) override { return true; }
  void ForceKillTimer(std::string_view) override {}

 private:
  double now() override;
};

}  // namespace commands

#pragma once

#include "core/commands/time/ISchedulerService.h"

namespace commands {

// Stands in for the scheduler while the player visits a neighbour: there is a timer for every name, and none
// of them ever ends.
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

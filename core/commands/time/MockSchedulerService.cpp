/*
 * Answers each request for a timer with a fresh one that has no callback and a practically
 * infinite end. Nothing is stored, so a listener added to one returned timer is not on the next
 * one of the same name.
 */
#include "core/commands/time/MockSchedulerService.h"

#include <limits>

#include "core/container/IIoC.h"
#include "core/container/TheGame.h"

namespace commands {
namespace {

// A visited shop's container has no IServerTimeModel.
Ref<IServerTimeModel> ServerTime() { return core::TheGame::ioc().GetClass<IServerTimeModel>(); }

}  // namespace

// Ignores the times and the callback, which is therefore never called.
std::shared_ptr<Timer> MockSchedulerService::Register(std::string timerIdent, double, double, Timer::Action) {
  return TryGetTimer(timerIdent);
}

std::shared_ptr<Timer> MockSchedulerService::TryGetTimer(std::string_view timerIdent) {
  return std::make_shared<Timer>(std::string(timerIdent), 0, std::numeric_limits<double>::max(),
                                 Timer::Action(), ServerTime());
}

double MockSchedulerService::now() { return ServerTime()->GetTime(); }

}  // namespace commands

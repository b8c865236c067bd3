#include "demo/keep/Reporter.h"

#include "core/commands/CommandList.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/session/SessionCommands.h"
#include "core/start/IGameController.h"
#include "engine/scene/FrameLoop.h"
#include "game/economy/rewards/IRewardTaskService.h"
#include "libs/base/Clock.h"

namespace keep {
namespace {

constexpr double Interval = 1;  // seconds

struct KeepCommand : Command<"town.keep"> {
  Report::Messages sync;
  FIELDS(sync)
};

}  // namespace

Reporter::Reporter(IIoC& ioc) : _ioc(ioc) {
  ioc.Require<CommandList>().Add<KeepCommand>();
  ioc.Require<IRKCommandDispatcher>().onSyncReady.Add(this, &Reporter::OnSyncReady);
  ioc.Require<IRKCommandServer>().onSendingMessage.Add(this, &Reporter::OnSent);
  TheFrameLoop().at(FramePhase::endOfFrame).Add(this, &Reporter::Frame);
}

void Reporter::OnSyncReady() {
  _told.Clear();
  _due = TheClock().realTime() + Interval;
}

void Reporter::OnSent(const std::string& command) {
  _townHasNews |= command != KeepCommand::COMMAND_NAME && command != RKPingCommand::COMMAND_NAME;
}

void Reporter::Frame() {
  if (TheClock().realTime() >= _due) ReportNow();
}

void Reporter::ReportNow() {
  _due = TheClock().realTime() + Interval;
  if (!_ioc.Require<IRKCommandDispatcher>().syncComplete() || !_ioc.Require<IGameController>().inGame())
    return;
  // They are paid for, and not yet in any model.
  if (auto rewards = _ioc.TryGetClass<economy::IRewardTaskService>(); rewards && rewards->hasPendingRewards())
    return;
  Report report(_ioc);
  ReportAll(report);
  if (report.isPostponed()) return;

  KeepCommand command;
  for (const auto& [name, args] : report.messages())
    if (std::exchange(_told[name], args) != args) command.sync.Set(name, args);
  if (std::exchange(_townHasNews, false) || !command.sync.empty())
    _ioc.Require<IRKCommandServer>().SendCommandToServer(std::move(command));
}

}  // namespace keep

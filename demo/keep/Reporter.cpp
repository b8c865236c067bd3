/*
 * Compares the player's state once a second with what was last sent, and sends only the messages
 * that differ. From just before a sync it listens for errors on the console. Once the sync is
 * ready it forgets what it has told, so the next report is complete and due at once; that report
 * also says whether there were errors.
 */
#include "demo/keep/Reporter.h"

#include "core/commands/CommandList.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/session/SessionCommands.h"
#include "core/start/IGameController.h"
#include "engine/scene/FrameLoop.h"
#include "libs/base/Clock.h"
#include "libs/base/Console.h"

namespace keep {
namespace {

constexpr double Interval = 1;  // seconds

struct KeepCommand : Command<"town.keep"> {
  Report::Messages sync;
  bool lacksSome = false;  // the first report: the client hasn't understood all that it was told
  FIELDS(sync, lacksSome)
};

}  // namespace

Reporter::Reporter(IIoC& ioc) : _ioc(ioc) {
  ioc.Require<CommandList>().Add<KeepCommand>();
  auto& dispatcher = ioc.Require<IRKCommandDispatcher>();
  dispatcher.onPreSync.Add(this, &Reporter::OnPreSync);
  dispatcher.onSyncReady.Add(this, &Reporter::OnSyncReady);
  ioc.Require<IRKCommandServer>().onSendingMessage.Add(this, &Reporter::OnSent);
  TheFrameLoop().at(FramePhase::endOfFrame).Add(this, &Reporter::Frame);
}

void Reporter::OnPreSync() {
  _lacksSome = false;
  _complaints = TheConsole().onLine.Add(
      [this](const ConsoleLine& line) { _lacksSome |= line.kind >= ConsoleKind::error; });
}

void Reporter::OnSyncReady() {
  _told.Clear();
  _due = 0;
}

void Reporter::OnSent(const std::string& command) {
  // Reports themselves don't count as news, or each would cause another a second later.
  _townHasNews |= command != KeepCommand::COMMAND_NAME && command != RKPingCommand::COMMAND_NAME;
}

void Reporter::Frame() {
  if (TheClock().realTime() >= _due) ReportNow();
}

void Reporter::ReportNow() {
  // Set before the checks, so that a report which can't leave yet is tried again after a second.
  _due = TheClock().realTime() + Interval;
  if (!_ioc.Require<IRKCommandDispatcher>().syncComplete() || !_ioc.Require<IGameController>().inGame())
    return;
  _complaints.End();
  Report report(_ioc);
  ReportAll(report);
  // Returns before the flags are cleared, so the next try still has them.
  if (report.isPostponed()) return;

  KeepCommand command{.lacksSome = std::exchange(_lacksSome, false)};
  for (const auto& [name, args] : report.messages())
    if (std::exchange(_told[name], args) != args) command.sync.Set(name, args);
  // The flag is tested first, so that it is cleared even when there are changes to send.
  if (std::exchange(_townHasNews, false) || !command.sync.empty())
    _ioc.Require<IRKCommandServer>().SendCommandToServer(std::move(command));
}

}  // namespace keep

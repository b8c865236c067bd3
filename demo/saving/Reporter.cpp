#include "demo/saving/Reporter.h"

#include "core/commands/CommandList.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/session/SessionCommands.h"
#include "core/start/IGameController.h"
#include "engine/scene/FrameLoop.h"
#include "libs/base/Clock.h"
#include "libs/base/Console.h"

namespace saving {
namespace {

constexpr double Interval = 1;  // seconds

struct KeepCommand : Command<"town.keep"> {
  PlayerStateReport::Messages sync;
  bool lacksSome = false;  // in the first report: the client couldn't read all of the first sync
  std::vector<int64_t> heard;
  bool leaves = false;  // the player leaves, and waits until the shop is saved
  FIELDS(sync, lacksSome, heard, leaves)
};

}  // namespace

// A numbered mark that follows each answer that changes the player's state. The fake servers save nothing
// before the client has confirmed the mark, because the saved shop would otherwise contain only half of a
// change. The first mark comes with the first sync. Servers that send no marks get no reports.
struct MarkCommand : Command<"xclient.dev.town_mark"> {
  int64_t number = 0;
  FIELDS(number)
};
struct SavedCommand : Command<"xclient.dev.town_saved"> {};

Reporter::Reporter(IIoC& ioc) : _ioc(ioc) {
  auto& commands = ioc.Require<CommandList>();
  commands.Add<KeepCommand>();
  commands.Add<MarkCommand>();
  commands.Add<SavedCommand>();
  auto& dispatcher = ioc.Require<IRKCommandDispatcher>();
  dispatcher.onPreSync.Add(this, &Reporter::OnPreSync);
  dispatcher.onSyncReady.Add(this, &Reporter::OnSyncReady);
  dispatcher.AddHandler(this, &Reporter::OnMark);
  dispatcher.AddHandler(this, &Reporter::OnSaved);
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
  _heard.clear();
  _due = 0;
}

void Reporter::OnSent(const std::string& command) {
  _townHasNews |= command != KeepCommand::COMMAND_NAME && command != RKPingCommand::COMMAND_NAME;
}

void Reporter::OnMark(const MarkCommand& mark) {
  _isWanted = true;
  _heard.push_back(mark.number);
}

void Reporter::Frame() {
  if (TheClock().realTime() >= _due) ReportNow();
}

void Reporter::ReportLast() {
  _leaves = true;
  ReportNow();
}

bool Reporter::hasShop() const {
  return _ioc.Require<IRKCommandDispatcher>().syncComplete() && _ioc.Require<IGameController>().inGame();
}

void Reporter::ReportNow() {
  _due = TheClock().realTime() + Interval;
  if (!_isWanted || !hasShop()) return;
  _complaints.End();
  PlayerStateReport report(_ioc);
  ReportAll(report);
  if (report.isPostponed()) return;

  KeepCommand command{.lacksSome = std::exchange(_lacksSome, false),
                      .heard = std::exchange(_heard, {}),
                      .leaves = std::exchange(_leaves, false)};
  for (const auto& [name, args] : report.messages())
    if (std::exchange(_told[name], args) != args) command.sync.Set(name, args);
  if (std::exchange(_townHasNews, false) || !command.sync.empty() || !command.heard.empty() || command.leaves)
    _ioc.Require<IRKCommandServer>().SendCommandToServer(std::move(command));
}

}  // namespace saving

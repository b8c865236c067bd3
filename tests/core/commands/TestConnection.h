#pragma once

#include <string>
#include <vector>

#include "core/application/ApplicationService.h"
#include "core/commands/CommandList.h"
#include "core/commands/CommandServices.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/SubscriberList.h"
#include "core/commands/chance/RandomPoolCommands.h"
#include "core/commands/chance/RandomPoolModel.h"
#include "core/commands/session/SessionCommands.h"
#include "core/commands/time/SchedulerService.h"
#include "core/commands/time/ServerTimeModel.h"
#include "core/commands/time/TimeCommands.h"
#include "core/loop/CoroutineServices.h"
#include "core/loop/IHomeThreadHelper.h"
#include "core/loop/ITickTackManager.h"
#include "core/network/IRKServerFacade.h"
#include "core/network/NetworkServices.h"
#include "core/network/RKConnectionSettings.h"
#include "core/network/RKMessage.h"
#include "core/start/InstructionResult.h"
#include "libs/base/Clock.h"
#include "libs/base/Console.h"
#include "libs/base/Text.h"
#include "libs/tasks/IBrambleTask.h"
#include "tests/support/Share.h"

namespace commands {

// Stands in for the connection to the server: keeps what was sent, and lets the test answer.
class FakeServer : public network::IRKServerFacade {
 public:
  void RegisterServerSettings(network::RKConnectionSettings) override {}
  std::string mainBackId() const override { return "game-1"; }
  IBrambleTask<core::InstructionResult> Connect() override { throw NotSupportedError("The test connects"); }
  void Disconnect() override { onDisconnected.Shoot(); }
  void Send(std::shared_ptr<network::RKMessage> message) override { sent.push_back(message); }
  bool IsOpen(std::string_view) const override { return true; }
  void RequestFrontTime() override {}

  // Lets a message arrive. `transaction` is 0 outside of a transaction; a session of -1 stands for any.
  void Say(std::string name, std::string args = "", uint16_t transaction = 0, int64_t session = -1) {
    auto message = std::make_shared<network::RKMessage>();
    message->cmd_id = std::move(name);
    message->args.text = std::move(args);
    message->transaction_id = transaction;
    message->session_id = session;
    onRecieve.Raise(message);
  }

  // Returns the names of the messages that were sent since the last call.
  std::string TakeNames() {
    std::string names;
    for (const auto& message : std::exchange(sent, {})) names += message->cmd_id + " ";
    return names;
  }
  std::vector<std::shared_ptr<network::RKMessage>> sent;
};

// The command layer with a clock that the test sets. The test also acts as the server. It adds the services
// that it needs, and connects:
//
//   struct Fixture : TestConnection {
//     Fixture() {
//       RegisterEconomyPayloads(commandList);
//       AddService<ICounterService, CounterService>();
//       Connect();
//     }
//   };
struct TestConnection {
  enum class End { fake, real };
  explicit TestConnection(End end = End::fake) {
    TheClock().SetByHand(1000.5);
    TheConsole().printing = false;
    core::CoroutineServices().RegisterServices(ioc);
    core::ApplicationService().RegisterServices(ioc);
    CommandServices().RegisterServices(ioc);
    Share(&commandList);
    Share(&subscriberList);
    if (end == End::real)
      network::NetworkServices().RegisterServices(ioc);
    else
      Share<network::IRKServerFacade>(server.get());
    RegisterSessionCommands(commandList);
    RegisterTimeCommands(commandList);
    RegisterRandomPoolCommands(commandList);
    subscriberList.AtStart<ISchedulerService, SchedulerService>();
    subscriberList.AtStart<IServerTimeModel, ServerTimeModel>();
    subscriberList.AtStart<IRandomPoolModel, RandomPoolModel>();
  }

  // Call it before the first connect.
  template <class Interface, class Service>
  void AddService() {
    ioc.Register<Interface, Service>();
    subscriberList.AtStart<Interface, Service>();
  }

  // Logs in and connects, as the start-up does.
  void Connect(uint32_t session = 8) {
    commands().EndSession();
    commands().SetSessionId(session);
    commands().FillBackNames({{"game", "game-1"}, {"Clan", "clan-1"}});
    dispatcher().CreateAutoSubscribers();
  }
  void Frame(double seconds = 0) {
    TheClock().Advance(seconds);
    ioc.Require<core::IHomeThreadHelper>().TickTack();
    ioc.Require<core::ITickTackManager>().TickTack();
  }
  IRKCommandServer& commands() { return ioc.Require<IRKCommandServer>(); }
  IRKCommandDispatcher& dispatcher() { return ioc.Require<IRKCommandDispatcher>(); }

  // Returns new warnings, errors and exceptions, one per line. Exceptions begin with "in CALL ErrorKind: ".
  std::string TakeComplaints() { return std::exchange(_complaints, ""); }

  core::IIoC& ioc = core::TheGame::ioc();
  CommandList commandList;
  SubscriberList subscriberList;
  std::unique_ptr<FakeServer> server = std::make_unique<FakeServer>();

 private:
  void Hear(const ConsoleLine& line) {
    if (line.kind == ConsoleKind::plain) return;
    size_t place = line.text.find("] ");  // ends the part that says where the line was written
    if (line.kind == ConsoleKind::exception) _complaints += line.trace.substr(0, line.trace.find('\n')) + " ";
    _complaints += line.text.substr(place == std::string::npos ? 0 : place + 2) + "\n";
  }

  std::string _complaints;
  Subscription _listening = TheConsole().onLine.Add([this](const ConsoleLine& line) { Hear(line); });
};

}  // namespace commands

/*
 * Runs the facade that connects the game to its back ends against a server in memory. Game ties
 * both to one SimpleTickProvider and a clock set by hand, and Run lets seconds pass, so that long
 * outages and time-outs can be tested. A test registers addresses, connects, disturbs the front
 * and then looks at what the game would notice: messages, failed sends and the count of
 * disconnects. "game" is the main back end and "chat" a second one, and losing them has different
 * results.
 */
#include "core/network/RKServerFacade.h"

#include <doctest/doctest.h>

#include "core/container/IoC.h"
#include "core/loop/HomeThread.h"
#include "core/network/RKMessage.h"
#include "libs/base/Console.h"
#include "tests/libs/wprotocol/MemoryFront.h"

using namespace network;

namespace {

using Texts = std::vector<std::string>;

struct Game : Tracked {
  Game() {
    TheClock().SetByHand();
    TheConsole().printing = false;
    auto socket = std::make_unique<MemoryFront>(ticks);
    // The facade takes over the socket, so this plain pointer is valid only as long as the facade
    // keeps it.
    front = socket.get();
    AddGameCommandsForServer(front->mapper);
    facade = std::make_unique<RKServerFacade>(ticks, std::move(socket));
    facade->onDisconnected.AddListener(this, &Game::HandleDisconnected);
    facade->onRecieve.Add(this, &Game::HandleMessage);
  }
  void HandleDisconnected() { ++disconnected; }
  void HandleMessage(const std::shared_ptr<RKMessage>& message) {
    received.push_back(message->destBackId + " " + message->cmd_id);
  }

  void Register(const char* host = "wss://one") {
    RKConnectionSettings settings("me", "word");
    settings.Add("game", host, true);
    settings.Add("chat", "wss://two", false);
    facade->RegisterServerSettings(settings);
  }
  // Returns the error, "" after a success, or "…" if the connect isn't over yet.
  std::string Connect(double seconds = 1) {
    IBrambleTask<core::InstructionResult> task = facade->Connect();
    Run(ticks, seconds);
    return task.isPending() ? "…" : task.Result().error;
  }
  // Sends a message. The result turns true if that fails.
  std::shared_ptr<bool> Send(const char* command, const char* back = "game") {
    auto message = std::make_shared<RKMessage>();
    message->cmd_id = command;
    message->destBackId = back;
    // Shared with the listener, because a failure may be reported after Send has returned. A test
    // that reads it at once sees only an immediate failure.
    auto failed = std::make_shared<bool>(false);
    message->onSendFailed.Add([failed](RKMessage&) { *failed = true; }).Keep();
    facade->Send(message);
    return failed;
  }
  void Answer(const char* back, const char* command) {
    // The message doesn't set destBackId; the name in received, as in "chat xclient.b", is filled
    // in on the receiving side.
    RKMessageSequance sequance;
    sequance.messages.push_back(std::make_shared<RKMessage>());
    sequance.messages[0]->cmd_id = command;
    front->backs[back]->Send(sequance);
  }

  // Declared before the facade, so it is destroyed after it.
  SimpleTickProvider ticks;
  MemoryFront* front = nullptr;
  std::unique_ptr<RKServerFacade> facade;
  int disconnected = 0;
  Texts received;
};

}  // namespace

TEST_CASE("The game exchanges messages with its back ends, also over a short interruption") {
  Game game;
  game.Register();
  CHECK(game.Connect() == "");
  Texts heard;
  Subscription atGame = game.front->backs["game"]->OnDataReceived.Add(
      [&](const WMessagePtr& message) { heard.emplace_back(message->MessageName()); });
  game.Send("xserver.a");
  game.Answer("chat", "xclient.b");
  Run(game.ticks, 0.2);
  // c and d are sent just before the connection breaks, and e soon after. They must arrive once
  // and in order, with no disconnect reported.
  game.Send("xserver.c");
  game.Answer("game", "xclient.d");
  game.front->Drop(1006);
  Run(game.ticks, 0.1);
  game.Send("xserver.e");
  Run(game.ticks, 1);
  CHECK(heard == Texts{"xserver.a", "xserver.c", "xserver.e"});
  CHECK(game.received == Texts{"chat xclient.b", "game xclient.d"});
  CHECK(game.disconnected == 0);

  double time = 0;
  Subscription told = game.facade->onFrontTimeReceived.Add([&](double seconds) { time = seconds; });
  game.facade->RequestFrontTime();
  Run(game.ticks, 0.2);
  CHECK(heard.back() == "front.request_time");
  // The answer comes on the system channel, though the request was heard at "game". It is in
  // milliseconds: 1'700'000'000'999 is reported as 1'700'000'000 seconds, not rounded up.
  game.front->system->Send(FrontTimeMessage(1'700'000'000'999));
  Run(game.ticks, 0.2);
  CHECK(time == 1'700'000'000);
}

TEST_CASE("If a session can't be resumed, this is reported once") {
  Game game;
  game.Register();
  REQUIRE(game.Connect() == "");
  game.front->deadAddresses = {"wss://one/"};
  game.front->Drop(1006);
  // The client is still trying after 13 seconds and has given up after 16.
  Run(game.ticks, 13);
  CHECK(game.disconnected == 0);
  Run(game.ticks, 3);
  CHECK(game.disconnected == 1);
  const size_t attempts = game.front->addresses.size();
  CHECK(attempts > 7);  // the pauses last a second, later up to three
  CHECK(*game.Send("xserver.a"));

  // If the server or a back end ends the connection, the client doesn't try to resume the session.
  game.front->deadAddresses.clear();
  REQUIRE(game.Connect() == "");
  // Unlike 1006, a drop with 4501 isn't followed by tries to resume, and neither is a disconnect
  // message from the main back end. The two new connects therefore add one address each: attempts
  // + 2.
  game.front->Drop(4501);
  Run(game.ticks, 5);
  CHECK(game.disconnected == 2);
  REQUIRE(game.Connect() == "");
  game.front->backs["game"]->Send(FrontDisconnectedMessage());
  Run(game.ticks, 5);
  CHECK(game.disconnected == 3);
  CHECK(game.front->addresses.size() == attempts + 2);
}

TEST_CASE(
    "If the server keeps breaking the connection, the game reconnects with pauses, and gives up at last") {
  Game game;
  game.Register();
  REQUIRE(game.Connect() == "");
  size_t lines = 0;
  for (int i = 0; i < 100 && game.disconnected == 0; ++i) {
    // A new address means a new try, which is cut off half a second later. Without pauses between
    // the tries, lines would pass 20; without a limit, the loop would use up its 100 rounds.
    if (game.front->addresses.size() > lines) {
      lines = game.front->addresses.size();
      Run(game.ticks, 0.5);
      game.front->Drop(1006);
    }
    Run(game.ticks, 0.5);
  }
  CHECK(game.disconnected == 1);
  CHECK(lines < 20);

  REQUIRE(game.Connect() == "");  // as when the player taps the error window's button
  // A new connect starts with a fresh allowance, so one break isn't reported.
  game.front->Drop(1006);
  Run(game.ticks, 3);
  CHECK(game.disconnected == 1);
}

TEST_CASE("A connection that breaks again soon after a reconnect isn't given up earlier") {
  Game game;
  game.Register();
  REQUIRE(game.Connect() == "");
  // The address is dead for 11 seconds three times, 33 in all. That is more than one outage may
  // last, so the good seconds in between must start the count anew. Four of them are enough for
  // the next try, as pauses last up to three.
  for (int i = 0; i < 3; ++i) {
    game.front->deadAddresses = {"wss://one/"};
    game.front->Drop(1006);
    Run(game.ticks, 11);
    game.front->deadAddresses.clear();
    Run(game.ticks, 4);
  }
  CHECK(game.disconnected == 0);
}

TEST_CASE("A connection that breaks before all back ends have answered is reported once") {
  Game game;
  game.Register();
  game.front->silentBacks = {"chat"};
  IBrambleTask<core::InstructionResult> connect = game.facade->Connect();
  Run(game.ticks, 1.5);
  SUBCASE("the session is resumed") {
    game.front->deadAddresses = {"wss://one/"};
    game.front->Drop(1006);
    Run(game.ticks, 4);
    // Connect succeeds although the address is dead at this moment: the session isn't given up
    // yet, and a silent "chat" is no reason to fail.
    CHECK(connect.Result().isSuccess);
    game.front->deadAddresses.clear();
    Run(game.ticks, 20);
    CHECK(game.disconnected == 0);
    CHECK_FALSE(*game.Send("xserver.a"));
  }
  SUBCASE("the server has ended it") {
    game.front->Drop(4501);
    Run(game.ticks, 4);
    CHECK_FALSE(connect.Result().isSuccess);
    CHECK(game.disconnected == 1);
  }
}

TEST_CASE("The game goes on without a back end, and tries it again") {
  Game game;
  game.Register();
  Texts opened, closed;
  Subscription hearing = game.facade->onBackOpened.Add([&](const std::string& id) { opened.push_back(id); });
  Subscription losing = game.facade->onBackClosed.Add([&](const std::string& id) { closed.push_back(id); });
  SUBCASE("refused") { game.front->refusedBacks = {"chat"}; }
  SUBCASE("silent") { game.front->silentBacks = {"chat"}; }
  SUBCASE("lost") {
    REQUIRE(game.Connect() == "");
    // The refusal keeps "chat" from coming back at once, so that the three cases go on from the
    // same state: "game" is open and "chat" is missing.
    game.front->refusedBacks = {"chat"};
    game.front->backs["chat"]->Send(FrontDisconnectedMessage());
    Run(game.ticks, 1);
    CHECK(closed == Texts{"chat"});
  }
  // In the "lost" case the game is connected already. The others get 5 seconds, because Connect
  // waits a while for a silent back end before it goes on without it.
  if (!game.facade->IsOpen("game")) REQUIRE(game.Connect(5) == "");
  CHECK_FALSE(game.facade->IsOpen("chat"));
  CHECK_FALSE(*game.Send("xserver.a"));
  // The send is reported as failed, yet the message is kept and delivered when "chat" opens.
  CHECK(*game.Send("xserver.a", "chat"));
  Run(game.ticks, 20);
  game.front->refusedBacks.clear();
  game.front->silentBacks.clear();
  // Steps of 0.1 seconds end the loop right after the channel opens, so the listener below is in
  // place before the kept message arrives.
  for (int i = 0; i < 300 && opened.empty(); ++i) Run(game.ticks, 0.1);
  CHECK(opened == Texts{"chat"});
  Texts heard;
  Subscription atChat = game.front->backs["chat"]->OnDataReceived.Add(
      [&](const WMessagePtr& message) { heard.emplace_back(message->MessageName()); });
  Run(game.ticks, 1);
  CHECK(heard == Texts{"xserver.a"});  // the message that couldn't be sent before
  CHECK_FALSE(*game.Send("xserver.a", "chat"));
  game.Answer("chat", "xclient.b");
  Run(game.ticks, 1);
  CHECK(game.received == Texts{"chat xclient.b"});
  CHECK(game.disconnected == 0);
}

TEST_CASE("A channel that the front server opens late is still used") {
  Game game;
  game.Register();
  game.front->silentBacks = {"chat"};
  REQUIRE(game.Connect(5) == "");
  Run(game.ticks, 50);  // by now the client has asked for the channel again
  game.front->OpenLate("chat");
  Run(game.ticks, 0.2);
  game.Answer("chat", "xclient.b");
  Run(game.ticks, 0.2);
  CHECK(game.received == Texts{"chat xclient.b"});
}

TEST_CASE("A session is resumed at its own address, even if missing back ends are tried at that moment") {
  // The client resumes the session and tries missing back ends at the same moment. Rounding decides which
  // comes first, so the test runs at ten different times.
  for (int i = 0; i < 10; ++i) {
    Game game;
    TheClock().Advance(0.37);
    game.Register();
    REQUIRE(game.Connect() == "");
    Run(game.ticks, 13.5);
    game.front->silent = true;
    Run(game.ticks, 21.5);
    game.front->silent = false;
    Run(game.ticks, 6);
    CHECK(game.front->addresses == Texts{"wss://one/", "wss://one/"});
  }
}

TEST_CASE("A lost message to any back end ends the session, and the next session works") {
  Game game;
  game.Register();
  REQUIRE(game.Connect() == "");
  game.front->failsNext = true;
  CHECK(*game.Send("xserver.a", "chat"));
  // No time has passed since the send, so the session ends within Send itself, even though "chat"
  // isn't the main back end.
  CHECK(game.disconnected == 1);
  REQUIRE(game.Connect() == "");
  CHECK_FALSE(*game.Send("xserver.a", "chat"));
}

TEST_CASE("Connect always returns its result, whatever happens meanwhile") {
  Game game;
  CHECK(game.Connect().find("No one back connection data is registered") != std::string::npos);
  game.disconnected = 0;

  game.Register();
  game.front->deadAddresses = {"wss://one/"};
  // The first address is dead, so the connect moves on to the other one. A call to Connect
  // meanwhile joins it and returns the same task.
  IBrambleTask<core::InstructionResult> first = game.facade->Connect();
  CHECK(game.facade->Connect() == first);
  Run(game.ticks, 1);
  CHECK(first.Result().isSuccess);
  CHECK(game.disconnected == 0);

  game.front->deadAddresses = {"wss://one/", "wss://two/"};
  CHECK(game.Connect().find("System connaction not connected") != std::string::npos);
  CHECK(game.disconnected == 2);  // once for the old connection, once for the new one

  game.front->deadAddresses.clear();
  game.front->acknowledges = false;
  // While no back end accepts the player, Connect still waits after 9 seconds; after 12 it has
  // given up and a disconnect is counted.
  CHECK(game.Connect(9) == "…");
  Run(game.ticks, 3);
  CHECK(game.disconnected == 3);
  first = game.facade->Connect();
  Run(game.ticks, 1);
  CHECK(first.isPending());
  game.front->backs["chat"]->Send(AckMessage("ok"));  // one back end that accepts the player is enough
  Run(game.ticks, 1);
  CHECK(first.Result().isSuccess);
  game.front->acknowledges = true;

  // A refusal by the main back end fails the whole connect, unlike one by "chat".
  game.front->refusedBacks = {"game"};
  CHECK(game.Connect().find("refused") != std::string::npos);
}

TEST_CASE("A new login connects to its own addresses") {
  Game game;
  game.Register();
  REQUIRE(game.Connect() == "");
  game.Register("wss://new");
  CHECK(game.Connect() == "");
  CHECK(game.front->addresses == Texts{"wss://one/", "wss://new/"});
  CHECK(game.facade->mainBackId() == "game");

  // New addresses are used even while the client still tries the old ones.
  game.front->silent = true;
  CHECK(game.Connect() == "…");
  game.front->silent = false;
  game.Register("wss://never");
  game.facade->Connect();
  game.Register("wss://newer");
  CHECK(game.Connect() == "");
  CHECK(game.front->addresses == Texts{"wss://one/", "wss://new/", "wss://new/", "wss://newer/"});
  CHECK_FALSE(*game.Send("xserver.a"));

  CHECK_THROWS_AS(game.Register("no address"), FormatError);
}

TEST_CASE("A listener that connects when the session ends gets a new connection") {
  Game game;
  game.Register();
  REQUIRE(game.Connect() == "");
  IBrambleTask<core::InstructionResult> again;
  // The new connect starts inside the report about the old session, whose end must not take it
  // along.
  Subscription listener = game.facade->onDisconnected.AddListener([&] { again = game.facade->Connect(); });
  game.front->Drop(1000);
  Run(game.ticks, 1);
  REQUIRE(again);
  CHECK(again.Result().isSuccess);
  CHECK_FALSE(*game.Send("xserver.a"));
}

TEST_CASE("The service container can create the connection") {
  core::IoC ioc;
  ioc.Register<core::IHomeThreadHelper, core::HomeThread>();
  ioc.Register<IRKServerFacade, RKServerFacade>();
  // The test passes no constructor arguments, so the container has to supply what the facade
  // needs.
  CHECK(ioc.GetClass<IRKServerFacade>());
}

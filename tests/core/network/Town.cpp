// The game's connection to the fake front server.
#include <filesystem>

#include "core/network/RKMessage.h"
#include "demo/FakeServerClock.h"
#include "tests/demo/GameInTown.h"
#include "tests/support/ExpectErrors.h"

using namespace demo;

namespace {

using Texts = std::vector<std::string>;

// Back ends that send each message back.
struct EchoTown : GameInTown {
  // WriteData is static and runs while the base class gets its arguments, so both files exist
  // before GameInTown receives the folder.
  EchoTown() : GameInTown({.data = WriteData()}) {}
  ~EchoTown() { std::filesystem::remove_all(folder); }
  static std::string WriteData() {
    engine::FileRoot files(folder);
    files.Write("login.json", R"({
      "project": { "backends": { "Game": { "id": "game" }, "Chat": { "id": "chat" } } },
      "social": { "auth": { "request_auth": "me" } }
    })");
    files.Write("echo/echo.json", R"({ "answers": { "xserver.say": { "xclient.said": "$args" } } })");
    return folder;
  }
  // The process id in the name keeps test programs that run at the same time apart. All servers of
  // a test use this one folder, so it has to last as long as the EchoTown.
  static inline const std::string folder =
      std::filesystem::temp_directory_path() / ("echo-town-" + std::to_string(getpid()));

  // The urls are emptied after both calls of Add, so that just the given addresses remain, in the
  // order in which the game is to try them. The last argument of Add differs on purpose: in the
  // login test below, a refusal by "game" fails the connection, but a refusal by "chat" doesn't.
  static RKConnectionSettings Login(const Texts& addresses, const char* player = "me") {
    RKConnectionSettings settings(player, "word");
    settings.Add("game", "ws://front", true);
    settings.Add("chat", "ws://front", false);
    settings.urls.clear();
    for (const std::string& address : addresses) settings.urls.push_back("ws://" + address);
    return settings;
  }
  // Hides the base's Connect and returns its error text, which is empty on success.
  std::string Connect(const char* player = "me") {
    return GameInTown::Connect(Login({town->address()}, player));
  }
  void Say(const char* back, const char* text) { Send(back, "xserver.say", text); }
  // Waits for this number of messages, and returns them.
  Texts Heard(size_t count) {
    // The list isn't emptied between calls, so count is the total since the start of the test.
    // More than count messages may come back, which lets a comparison reveal a repeated one.
    Wait([&] { return received.size() >= count; });
    Texts texts;
    for (const auto& message : received)
      texts.push_back(message->destBackId + " " + Json::Parse(message->args.text).AsText());
    return texts;
  }
};

}  // namespace

TEST_CASE("Each message arrives once and in order, whatever happens to the connection") {
  EchoTown game;
  REQUIRE(game.Connect() == "");
  game.Say("game", "1");
  game.Say("chat", "2");
  game.Heard(2);

  game.town->trouble.delay = 0.1;
  game.Say("chat", "3");
  // Half of the delay passes, so the answer to "3" is still held back when the server falls
  // silent.
  game.Pass(0.05);
  game.town->trouble = {.silent = true};  // the answer to "3" and the next messages get lost
  game.Say("game", "4");
  game.Say("chat", "5");
  game.Pass(0.2);
  // Still the two from the beginning: "3" to "5" have to survive until the server answers again.
  CHECK(game.received.size() == 2);
  game.town->trouble = {};
  game.Say("game", "6");
  game.Heard(6);
  game.town->DropLines();
  game.Say("game", "7");
  game.Heard(7);
  game.town->SendBytes("no package");
  game.Say("game", "8");
  // The whole list is compared, so a lost, repeated or swapped message fails the test.
  CHECK(game.Heard(8) ==
        Texts{"game 1", "chat 2", "chat 3", "game 4", "chat 5", "game 6", "game 7", "game 8"});
  CHECK(game.disconnected == 0);
}

TEST_CASE("Both sides keep an idle connection alive") {
  EchoTown game;
  REQUIRE(game.Connect() == "");
  bool isHeard = false;
  Subscription hearing = game.socket->OnDataReceived.Add([&](const std::string&) { isHeard = true; });
  // Six steps of 5 seconds make 30, more than the 20 seconds after which a silent server is given
  // up. The flag is reset before each step, so every step needs new data.
  for (int i = 0; i < 6; ++i) {
    isHeard = false;
    TheClock().Advance(5);
    game.Wait([&] { return isHeard; });
  }
  CHECK(game.town->lines() == 1);

  double time = 0;
  Subscription telling = game.facade.onFrontTimeReceived.Add([&](double seconds) { time = seconds; });
  game.facade.RequestFrontTime();
  game.Wait([&] { return time > 0; });
  // The tolerance is relative: for a time near 1.7e9 seconds, 1e-8 allows roughly 17 seconds.
  CHECK(time == doctest::Approx(TheFakeServerClock().now()).epsilon(1e-8));
}

TEST_CASE("The game tries all addresses until a server accepts it") {
  EchoTown game;
  FakeServers silent(game.ticks, {.data = EchoTown::folder}), wrong(game.ticks, {.data = EchoTown::folder});
  silent.trouble.silent = true;
  wrong.trouble.wrongHandshake = true;
  game.facade.RegisterServerSettings(
      EchoTown::Login({"127.0.0.1:1", wrong.address(), silent.address(), game.town->address()}));
  IBrambleTask<core::InstructionResult> task = game.facade.Connect();
  // A line to the silent server shows that the game has got past the first two addresses. This
  // server keeps the line open without an answer, so the attempt ends by the time limit, which the
  // 20 seconds below reach.
  game.Wait([&] { return silent.lines() == 1; });
  game.Pass(0.1);
  CHECK(task.isPending());
  TheClock().Advance(20);
  game.Wait([&] { return !task.isPending(); });
  CHECK(task.Result().error == "");
  game.Say("game", "1");
  CHECK(game.Heard(1) == Texts{"game 1"});
}

TEST_CASE("A server that no longer answers is given up after a time limit") {
  EchoTown game;
  REQUIRE(game.Connect() == "");
  game.town->trouble.silent = true;
  game.Pass(0.1);
  // 19 seconds are just below the limit, and one more reaches it. The lost line alone isn't
  // reported as a disconnection yet; that follows while the server remains silent.
  TheClock().Advance(19);
  game.Pass(0.1);
  CHECK(game.town->lines() == 1);
  TheClock().Advance(1);
  game.Wait([&] { return game.town->lines() == 0; });
  CHECK(game.disconnected == 0);
  game.Wait([&] { return game.disconnected > 0; }, 0.05);
  game.town->trouble.silent = false;
  CHECK(game.Connect() == "");
  CHECK(game.disconnected == 1);
}

TEST_CASE("An error in a layer of the connection ends the session, and the next session works") {
  ExpectErrors expected("a layer");
  EchoTown game;
  REQUIRE(game.Connect() == "");
  bool fails = true;
  Subscription failing = game.socket->OnDataReceived.Add([&](const std::string&) {
    // The exchange clears the flag before the throw, so the same subscription lets all later data
    // through, including that of the second session.
    if (std::exchange(fails, false)) throw IoError("a layer");
  });
  game.Say("game", "1");
  game.Wait([&] { return game.disconnected > 0; });
  REQUIRE(game.Connect() == "");
  game.Say("game", "2");
  game.Wait([&] { return !game.received.empty() && game.received.back()->args.text == "\"2\""; });
}

TEST_CASE("Back ends accept only players with a valid login") {
  EchoTown game;
  CHECK(game.Connect("a stranger").find("not authorised") != std::string::npos);
  game.town->trouble.refusedBacks = {"game"};
  CHECK(game.Connect().find("out of order") != std::string::npos);
  game.town->trouble.refusedBacks = {"chat"};
  CHECK(game.Connect() == "");
  game.Say("game", "1");
  CHECK(game.Heard(1) == Texts{"game 1"});
}

TEST_CASE("A restarted server doesn't know the session, but accepts the player's login") {
  EchoTown game;
  REQUIRE(game.Connect() == "");
  int port = std::stoi(game.town->address().substr(sizeof "127.0.0.1"));
  game.town.reset();
  // The new server takes over the old port, so the game reaches it at the address that it already
  // knows.
  game.town.emplace(game.ticks, FakeServers::Settings{.data = EchoTown::folder, .port = port});
  game.Wait([&] { return game.disconnected > 0; });
  CHECK(game.Connect() == "");
}

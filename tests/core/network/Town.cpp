// The game's connection against the front server of a town, over real sockets.
#include "demo/Town.h"

#include <doctest/doctest.h>

#include <filesystem>

#include "core/network/RKServerFacade.h"
#include "libs/base/Clock.h"
#include "libs/base/Console.h"
#include "libs/utils/ITickProvider.h"
#include "libs/wprotocol/WSConnectionAdapter.h"
#include "tests/engine/net/Waiting.h"

using namespace network;

namespace {

using Texts = std::vector<std::string>;

// A town whose back ends say after whatever they are told.
const std::string dataFolder = std::filesystem::temp_directory_path() / ("town-" + std::to_string(getpid()));
void WriteData() {
  engine::FileRoot files(dataFolder);
  files.Write("login.json", R"({
    "project": { "backends": { "Game": { "id": "game" }, "Chat": { "id": "chat" } } },
    "social": { "auth": { "request_auth": "me" } }
  })");
  files.Write("echo/echo.json",
              R"({ "answers": { "xserver.say": { "xclient.said": { "text": "$args.text" } } } })");
}

struct Game : Tracked {
  Game() {
    TheClock().SetByHand();
    TheConsole().printing = false;
    WriteData();
    facade.onRecieve.Add(this, &Game::HandleMessage);
    facade.onDisconnected.AddListener(this, &Game::HandleDisconnected);
  }
  ~Game() { std::filesystem::remove_all(dataFolder); }
  void HandleMessage(const std::shared_ptr<RKMessage>& message) {
    received.push_back(message->destBackId + " " + Json::Parse(message->args.text)["text"].AsText());
  }
  void HandleDisconnected() { ++disconnected; }

  // Lets frames go by. Sockets need real time, so the game's own passes slowly unless somebody waits for its
  // end.
  template <class Ready>
  void Wait(Ready ready, double secondsPerFrame = 0.001) {
    RunUntil([&] {
      TheClock().Advance(secondsPerFrame);
      ticks.Update();
      return ready();
    });
  }
  void Pass(double seconds) {
    Wait([end = TheClock().realTime() + seconds] { return TheClock().realTime() > end; });
  }
  std::string Connect(const Texts& addresses, const char* player = "me", double secondsPerFrame = 0.001) {
    RKConnectionSettings settings(player, "word");
    settings.Add("game", "ws://" + addresses.front(), true);
    settings.Add("chat", "ws://" + addresses.back(), false);
    settings.urls.clear();
    for (const std::string& address : addresses) settings.urls.push_back("ws://" + address);
    facade.RegisterServerSettings(settings);
    IBrambleTask<InstructionResult> task = facade.Connect();
    Wait([&] { return !task.isPending(); }, secondsPerFrame);
    return task.Result().error;
  }
  void Say(const char* back, const char* text) {
    auto message = std::make_shared<RKMessage>();
    message->cmd_id = "xserver.say";
    message->destBackId = back;
    message->args.text = Json(Json::Object{{"text", text}}).ToText();
    facade.Send(message);
  }

  utils::SimpleTickProvider ticks;
  demo::Town town{ticks, {.data = dataFolder}};
  RKServerFacade facade{ticks, std::make_unique<WSConnectionAdapter>(ticks, SystemConnectionSettings())};
  Texts received;
  int disconnected = 0;
};

}  // namespace

TEST_CASE("Over a real line each message arrives once and in order, whatever happens to the line") {
  Game game;
  REQUIRE(game.Connect({game.town.address()}) == "");
  game.Say("game", "1");
  game.Say("chat", "2");
  game.Wait([&] { return game.received.size() == 2; });

  game.town.trouble.delay = 0.1;
  game.Say("chat", "3");
  game.Pass(0.05);
  game.town.trouble = {.silent = true};  // its answer goes astray now, and so does what the game says
  game.Say("game", "4");
  game.Say("chat", "5");
  game.Pass(0.2);
  CHECK(game.received.size() == 2);
  game.town.trouble = {};
  game.town.DropLines();
  game.Say("game", "6");
  game.Wait([&] { return game.received.size() == 6; });
  game.town.SendBytes("no package");
  game.Say("game", "7");
  game.Wait([&] { return game.received.size() == 7; });
  CHECK(game.received == Texts{"game 1", "chat 2", "chat 3", "game 4", "chat 5", "game 6", "game 7"});
  CHECK(game.disconnected == 0);
}

// The whole client with all its services, and the fake servers.
#include <doctest/doctest.h>

#include <filesystem>
#include <mutex>
#include <optional>

#include "app/Client.h"
#include "app/Components.h"
#include "app/Services.h"
#include "core/application/InitializationHelper.h"
#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "core/logging/IBrambleRovlogsService.h"
#include "core/scenes/PermanentSceneObjects.h"
#include "core/start/IGameController.h"
#include "demo/FakeServers.h"
#include "engine/assets/Assets.h"
#include "engine/device/Device.h"
#include "engine/device/FileRoot.h"
#include "engine/net/HostMap.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scenes.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/core/canvas/GUICanvasGlobalContainer.h"
#include "libs/base/Clock.h"
#include "libs/base/Console.h"
#include "libs/base/Text.h"
#include "libs/http/MakerHosts.h"
#include "libs/http/Uri.h"
#include "libs/logging/CustomLog.h"
#include "libs/logging/MemoryLogHandler.h"
#include "libs/utils/ITickProvider.h"
#include "social_sdk/device/DeviceHelper.h"
#include "tests/engine/net/Waiting.h"

using namespace core;

namespace {

// A client with its own fake servers. The constructor registers names and hooks, starts the
// servers and loads the first scene. After that, frames pass when a test calls WaitUntil or a
// method that uses it.
struct Client {
  explicit Client(demo::FakeServers::Settings settings = {}) : settings(std::move(settings)) {
    base::TheClock().SetByHand();
    app::NameServices();
    app::NameComponents();
    TheAssets().AddGeneratedFolder("Content/");
    InitializationHelper::AddHook(StartHookMoment::InitOnFirstStartHomeThread, PermanentSceneObjects::init);
    gui::GUICanvasGlobalContainer::Install();
    BuildTown();
    app::Client::PrepareLogin({.town = town->address()});
    engine::TheScenes().Load("BootScene");
  }
  // Replaces the servers if there are any. The host map must be set again each time, because the
  // new servers may have another address.
  void BuildTown() {
    town.emplace(ticks, settings);
    engine::TheHostMap().Set("*", town->address());
  }
  // Moves the servers and the client on in turn until `ready` returns true. Without ticks.Update
  // the servers would get no ticks.
  template <class Ready>
  void WaitUntil(Ready ready) {
    RunUntil([&] {
      ticks.Update();
      engine::TheFrameLoop().Step(0.002);
      return ready();
    });
  }
  // Waits for the end of the sync as well, so that a test doesn't go on halfway through a login.
  void WaitForGame() {
    IGameController& game = TheGame::ioc().Require<IGameController>();
    WaitUntil([&] { return game.inGame() && game.lastGameState() == GameState::game_sync_completed; });
  }
  // Returns the error window's button, or an empty Ref if there is no such window.
  static Ref<gui::ButtonProxy> errorButton() {
    Ref<SceneObject> window = SceneObject::FindByName("errorWindow");
    return window ? window->GetInChildren<gui::ButtonProxy>() : Ref<gui::ButtonProxy>();
  }
  // Waits first, because the window may appear some frames after the failure, and then looks the
  // button up again.
  void ConfirmError() {
    WaitUntil([] { return bool(errorButton()); });
    errorButton()->InvokeClickIfActive();
  }

  demo::FakeServers::Settings settings;
  // Declared before `town`, which is built with it, so the ticks outlive the servers.
  utils::SimpleTickProvider ticks;
  std::optional<demo::FakeServers> town;
};

TEST_CASE_FIXTURE(Client, "the game starts once its servers can be reached, and reconnects after an outage") {
  town.reset();
  // The window proves that a start without servers has failed before they are built.
  WaitUntil([] { return bool(errorButton()); });
  BuildTown();
  ConfirmError();
  WaitForGame();

  // The game is running now, so losing the servers must bring up the error window again.
  town.reset();
  BuildTown();
  ConfirmError();
  WaitForGame();
}

TEST_CASE("a login leaves no secrets on the console, in the memory log or in remote logs") {
  const std::string secret = "eyJhbGciOiJIUzI1NiJ9.q7Zk2VxR9fWm4TbN";
  engine::FileRoot data(engine::TheDevice().persistentFolder + "/town");
  data.CreateFolder("");
  std::filesystem::copy("demo/town", data.folder(), std::filesystem::copy_options::recursive);
  std::string login = data.Read("login.json").value();
  // If the name were missing, nothing would be replaced, and the search for the secret below would
  // prove nothing.
  REQUIRE(login.find("guest-1001") != std::string::npos);
  data.Write("login.json", ReplaceAll(login, "guest-1001", secret));

  // Guards `reported` and `remoteLog`, which the server's handler writes and the test reads. They
  // are declared before `makers`, so they outlive it.
  std::mutex lock;
  std::string reported, remoteLog;
  engine::HttpServer makers([&](const engine::HttpCall& call) {
    std::lock_guard guard(lock);
    reported += call.target + " " + call.body + "\n";
    if (call.target.starts_with("/addlog")) remoteLog += call.body;
    return engine::HttpReply{.body = R"({"status":"success","id":"1"})"};
  });
  auto hasReported = [&](const char* text) {
    std::lock_guard guard(lock);
    return reported.find(text) != std::string::npos;
  };
  Client client({.data = data.folder()});
  // Covers the hosts for both development and production, so the reports reach `makers` whichever
  // the client picks. The entry "*" would lead them to the town.
  for (std::string_view endpoint : {http::rovlogsDevelopmentEndpoint, http::statsDevelopmentEndpoint,
                                    http::rovlogsEndpoint, http::statsEndpoint})
    engine::TheHostMap().Set(http::Uri(endpoint).host, makers.address());
  std::string shown;
  Subscription listening =
      TheConsole().onLine.Add([&](const ConsoleLine& line) { shown += line.text + line.trace; });
  client.WaitForGame();
  TheGame::ioc().Require<IBrambleRovlogsService>().SendLogsFromMemory(IBrambleRovlogsService::MEM_LOG);
  client.WaitUntil([&] { return hasReported("type=memory_log") && hasReported("/event"); });

  std::lock_guard guard(lock);
  for (const std::string& log : {shown, CustomLog::memoryLogHandler().GetFullLogTxt(), reported}) {
    // Each log must reach the end of the sync. An empty log would pass the checks for secrets
    // without proving anything.
    CHECK(log.find("RECEIVED [xclient.sync.end]") != std::string::npos);
    for (const std::string& hidden :
         {secret, std::string("session-1001"), social_sdk::DeviceHelper::deviceIdObfuscated()})
      CHECK(log.find(hidden) == std::string::npos);
  }
  // Only the statistics may contain the device's id.
  CHECK((shown + remoteLog).find(engine::TheDevice().deviceId) == std::string::npos);
}

}  // namespace

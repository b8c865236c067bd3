// The whole client, with all its services, and a town on this machine.
#include <doctest/doctest.h>

#include <optional>

#include "app/Services.h"
#include "core/CoreComponents.h"
#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "core/start/IGameController.h"
#include "core/start/SplashScreen.h"
#include "demo/Town.h"
#include "engine/net/HostMap.h"
#include "engine/scene/ComponentList.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scenes.h"
#include "libs/base/Clock.h"
#include "libs/utils/ITickProvider.h"
#include "tests/engine/net/Waiting.h"

using namespace core;

namespace {

struct Client {
  Client() {
    base::TheClock().SetByHand();
    app::NameServices();
    ListCoreComponents(engine::TheComponentList());
    BuildTown();
    engine::TheScenes().Load("BootScene");
  }
  void BuildTown() {
    town.emplace(ticks);
    engine::TheHostMap().Set("*", town->address());
  }
  template <class Ready>
  void WaitUntil(Ready ready) {
    RunUntil([&] {
      ticks.Update();
      engine::TheFrameLoop().Step(0.002);
      return ready();
    });
  }
  void WaitForGame() {
    WaitUntil([] { return TheGame::ioc().Require<IGameController>().inGame(); });
    WaitUntil([this] { return !splash().state().isShown; });
  }
  SplashScreen& splash() { return *TheGame::ioc().GetClass<ISplashScreenHelper>().As<SplashScreen>(); }

  utils::SimpleTickProvider ticks;
  std::optional<demo::Town> town;
};

TEST_CASE_FIXTURE(Client, "from the start into the game, and back when the town was gone") {
  WaitForGame();
  CHECK(TheGame::ioc().Require<IGameController>().lastGameState() == GameState::game_sync_completed);

  town.reset();
  BuildTown();
  WaitUntil([this] { return splash().state().window.has_value(); });
  CHECK(splash().state().window->message == "The town doesn't answer.");
  splash().Choose(0);
  WaitForGame();
}

}  // namespace

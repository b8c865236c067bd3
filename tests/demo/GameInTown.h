#pragma once

#include <doctest/doctest.h>

#include "core/network/RKServerFacade.h"
#include "demo/FakeServers.h"
#include "engine/net/HostMap.h"
#include "libs/base/Clock.h"
#include "libs/base/Console.h"
#include "libs/utils/ITickProvider.h"
#include "libs/wprotocol/WSConnectionAdapter.h"
#include "tests/engine/net/Waiting.h"

namespace demo {

// The fake servers and the game's connection to them, over real sockets, but with a clock that the test sets.
struct GameInTown : Tracked {
  explicit GameInTown(FakeServers::Settings settings = {}) : town(std::in_place, ticks, std::move(settings)) {
    TheClock().SetByHand();
    TheConsole().printing = false;
    engine::TheHostMap().Set("*", town->address());
    facade.onRecieve.Add(this, &GameInTown::HandleMessage);
    facade.onDisconnected.AddListener(this, &GameInTown::HandleDisconnected);
  }
  void HandleMessage(const std::shared_ptr<RKMessage>& message) { received.push_back(message); }
  void HandleDisconnected() { ++disconnected; }

  // Runs frames until `ready` returns true. The game's clock advances slowly, because sockets need real time.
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

  // Returns the error, or "" after a success.
  std::string Connect(RKConnectionSettings settings) {
    facade.RegisterServerSettings(std::move(settings));
    IBrambleTask<InstructionResult> task = facade.Connect();
    Wait([&] { return !task.isPending(); });
    return task.Result().error;
  }
  void Send(std::string back, std::string command, const Json& args) {
    auto message = std::make_shared<RKMessage>();
    message->cmd_id = std::move(command);
    message->destBackId = std::move(back);
    message->args.text = args.ToText();
    facade.Send(std::move(message));
  }

  utils::SimpleTickProvider ticks;
  std::optional<FakeServers> town;
  WSConnectionAdapter* socket = new WSConnectionAdapter(ticks, SystemConnectionSettings());
  RKServerFacade facade{ticks, std::unique_ptr<WSConnectionAdapter>(socket)};
  std::vector<std::shared_ptr<RKMessage>> received;
  int disconnected = 0;
};

}  // namespace demo

/*
 * Wraps developer actions on the run's progress in server commands, one command for each call.
 */
#pragma once

#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/games/RunGamePayloads.h"

namespace rungame {

// Changes the run game's progress on the servers. Only for developers.
class RunGameDebugManager {
 public:
  explicit RunGameDebugManager(IRKCommandServer& server) : _server(server) {}

  void RunResetDebug() { _server.SendCommandToServer(RK_Dev_RunGameReset(), BackName::Runner); }
  void RunSetProgressDebug(std::optional<uint32_t> segment, std::optional<uint32_t> encounter, bool noSync) {
    _server.SendCommandToServer(
        RK_Dev_RunGameSetPosition{.segment = segment, .encounter = encounter, .no_sync = noSync},
        BackName::Runner);
  }
  // Unlike the two commands above, this one is sent without BackName::Runner.
  void SetGlobalMapRunnerProgress(std::string outpostId, uint32_t progress) {
    _server.SendCommandToServer(
        RK_Dev_RunnerSetGlobalProgress{.ident = std::move(outpostId), .value = progress});
  }

 private:
  // Not owned. The facade creates a new object of this class for each debug call, so no state is
  // kept here between calls.
  IRKCommandServer& _server;
};

}  // namespace rungame

#pragma once

#include <string>
#include <vector>

#include "core/commands/Command.h"

// Random numbers that the server has generated for the client.
namespace commands {

void RegisterRandomPoolCommands(CommandList& list);

struct RndPoolData {
  std::string ident;
  std::vector<int32_t> data;
  FIELDS(ident, data)
};
// All pools of random numbers, and the name of the default one.
struct RKRndPoolSyncCommand : SyncCommand<"xclient.sync.rnd_pool", SyncOrder::System> {
  std::vector<RndPoolData> pools;
  std::string default_pool;
  FIELDS(pools, default_pool)
};
struct RKRndPoolPushCommand : Command<"xclient.rnd_pool.push"> {
  std::string ident;
  std::vector<int32_t> data;
  FIELDS(ident, data)
};
// Reports how many random numbers the client has taken from a pool since the last report.
struct RKRndPoolUseCommand : Command<"xserver.rnd_pool_use"> {
  std::string ident;
  int32_t count = 0;
  FIELDS(ident, count)
};

}  // namespace commands

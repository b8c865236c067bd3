#pragma once

#include <string>
#include <vector>

#include "core/commands/Command.h"
#include "core/commands/payloads/games/ShellGameEnums.h"
#include "game/data/DealType.h"
#include "game/data/PriceContainer.h"
#include "game/data/Reward.h"

// The shell game: on each level the player picks a shell, and the server decides at random what is under it.
namespace payloads {

void RegisterShellGamePayloads(CommandList& list);

struct RKShellInfo {
  std::vector<Reward> rewards;
  int32_t win = 0;  // 0: the player loses
  FIELDS(rewards, win)
};
struct RKShellGameLevel {
  std::vector<PriceContainer> retry_price;
  std::vector<std::optional<RKShellInfo>> shells;  // none: the shell has been opened
  FIELDS(retry_price, shells)
};
struct RKShellGameData {
  std::vector<Reward> stash;  // the rewards won so far
  int32_t cur_level = 0;      // starts at 1; 0 or less: no game is running
  double start_time = 0;
  ShellGameStatus status = ShellGameStatus::win;
  OrderedMap<std::string, RKShellGameLevel> levels;  // key: the level's number
  FIELDS(stash, cur_level, start_time, status, levels)
};
// The player's shell game. Unlike a SyncCommand, this command may arrive before the player's other data.
struct RKSyncShellGameCommand : Command<"xclient.sync.shellgame"> {
  RKShellGameData shell_game;
  FIELDS(shell_game)
};

struct RKShellGameStartCommand : Command<"xserver.shell_game_start"> {
  DealType price_type = DealType::deal_soft;
  FIELDS(price_type)
};
struct RKShellGameStartedCommand : Command<"xclient.shell_game_start"> {
  RKShellGameData data;
  FIELDS(data)
};
// The player opens a shell.
struct RKShellGameLootCommand : Command<"xserver.shell_game_loot"> {
  int32_t level = 0;
  FIELDS(level)
};
// `position` is the index of the shell that opens. It needn't be the one that the player has picked.
struct RKShellGameRollResult : Command<"xclient.shell_game.result"> {
  int32_t position = 0;
  FIELDS(position)
};
struct RKShellGameRetryCommand : Command<"xserver.shell_game_retry"> {
  int32_t level = 0;
  FIELDS(level)
};
struct RKShellGameFinishCommand : Command<"xserver.shell_game_finish"> {};
// For developers: the random number that the server has drawn.
struct RKShellGameRollDebugCommand : Command<"xclient.shell_game_roll_debug"> {
  int32_t level = 0;
  float random = 0;
  int32_t result_shell_index = 0;
  FIELDS(level, random, result_shell_index)
};

}  // namespace payloads

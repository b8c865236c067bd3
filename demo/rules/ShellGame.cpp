/*
 * Plays the shell game on one saved message: Start fills it with the planned levels, and Loot
 * opens a shell and moves the state on. After a loss, Loot refuses until Retry has changed the
 * status, and finishing replaces the game by an empty one.
 */
#include "core/commands/payloads/games/ShellGamePayloads.h"
#include "demo/rules/Messages.h"
#include "libs/base/Random.h"

// The fake servers keep the state of the shell game, so that the player can continue it on another day.
namespace demo {
namespace {

using namespace payloads;

struct Plan {
  std::vector<RKShellGameLevel> levels;
  bool inOrder = false;
  FIELDS(levels, inOrder)
};

Plan PlanOf(RuleContext& context) { return FromJson<Plan>(context.Data("shellGame")); }
RKShellGameData GameOf(RuleContext& context) { return Kept<RKSyncShellGameCommand>(context).shell_game; }
void Keep(RuleContext& context, const RKShellGameData& game) {
  Change(context, RKSyncShellGameCommand{.shell_game = game});
}

void Start(RuleContext& context) {
  RKShellGameData game{.cur_level = 1, .start_time = context.now(), .status = ShellGameStatus::active};
  // The keys count from "1" to match `cur_level`, by which Loot finds the level.
  for (const RKShellGameLevel& level : PlanOf(context).levels)
    game.levels.Set(std::to_string(game.levels.size() + 1), level);
  Keep(context, game);
  Say(context, RKShellGameStartedCommand{.data = game});
}

// Opens a random closed shell (with Plan::inOrder, the first one), whichever the player has picked.
void Loot(RuleContext& context) {
  RKShellGameData game = GameOf(context);
  RKShellGameLevel* level = game.levels.Find(std::to_string(game.cur_level));
  std::vector<int32_t> closed;
  for (int32_t i = 0; level && i < std::ssize(level->shells); ++i)
    if (level->shells[size_t(i)]) closed.push_back(i);
  // A missing level leaves `closed` empty, so `level` isn't null after this check.
  if (closed.empty() || game.status == ShellGameStatus::lose)
    return context.Refuse("There is nothing to pick");

  const int32_t position =
      closed[PlanOf(context).inOrder ? 0 : size_t(Chance().Range(0, int(closed.size())))];
  // Leaves an empty place behind, which marks the shell as opened for later picks.
  const RKShellInfo shell = *std::exchange(level->shells[size_t(position)], std::nullopt);
  game.status = shell.win ? ShellGameStatus::win : ShellGameStatus::lose;
  if (shell.win) {
    game.stash.insert(game.stash.end(), shell.rewards.begin(), shell.rewards.end());
    // Winning the last level replaces the status `win`. With 3 levels, `cur_level` becomes 4, for
    // which Loot finds no shells.
    if (++game.cur_level > std::ssize(game.levels)) game.status = ShellGameStatus::ended;
  }
  Keep(context, game);
  context.After(0.6);  // meanwhile the client shakes the shell
  Say(context, RKShellGameRollResult{.position = position});
}

void Retry(RuleContext& context) {
  RKShellGameData game = GameOf(context);
  // The stash and the opened shells stay as they are, so the player goes on in the same level with
  // fewer shells.
  game.status = ShellGameStatus::retried;
  Keep(context, game);
}

}  // namespace

void RegisterShellGameRules(Rules& rules) {
  rules.On("xserver.shell_game_start", Start);
  rules.On("xserver.shell_game_loot", Loot);
  rules.On("xserver.shell_game_retry", Retry);
  rules.On("xserver.shell_game_finish", [](RuleContext& context) { Keep(context, {}); });
}

}  // namespace demo

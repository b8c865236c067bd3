// Measures a step of the run game while nobody watches, and the game's frame in a battle, without drawing.
#include <algorithm>
#include <cstdio>

#include "bench/Timing.h"
#include "bench/play/FrameTimes.h"
#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "demo/tour/Tour.h"
#include "game/rungame/IRunGameFacadeManager.h"
#include "game/rungame/IRunGameMetaManager.h"
#include "game/rungame/simulation/RunGameLoop.h"
#include "game/rungame/units/RunGameUnitEntity.h"

using namespace rungame;

namespace {

// Calls Tick() back to back, with no frames in between, and prints the average. The number of
// victories tells how many battles the steps went through.
void MeasureUnseen(RunGameLoop& loop) {
  constexpr int steps = 20000;
  IRunGameMetaManager& meta = TheGame::ioc().Require<IRunGameFacadeManager>().meta();
  Stopwatch watch;
  for (int i = 0; i < steps; ++i) loop.Tick();
  std::printf("unseen, through %d victories: a step takes %.4f ms (aim: below 0.02)\n",
              meta.globalFinishedEncounters(), watch.milliseconds() / steps);
}

// All fighters get so many hit points that nobody dies.
void MeasureBattle(demo::Tour& tour, RunGameState& state) {
  // Waits for a battle first, so that the loops below change the fighters who take part in the
  // measured frames.
  tour.client().Until([&] { return state.isFighting(); }, 60);
  for (const auto& enemy : state.enemies) enemy->hp = enemy->maxHp = 1e6f;
  for (const auto& hero : state.heroes) hero->hp = hero->maxHp = 1e6f;
  const std::vector<double> times = FrameTimes(tour, "wait 30");
  std::printf("seen, %zu against %zu: a frame takes %.3f ms (one in twenty over %.3f; aim: below 0.3)\n",
              state.heroes.size(), state.enemies.size(), times[times.size() / 2],
              times[times.size() * 19 / 20]);
}

}  // namespace

int main() {
  demo::Tour tour({.name = "rungame"});
  tour.Play("as veteran \n given {\"data\": {\"runTeam\": [1, 2, 3]}} \n wait 1");
  auto& run = TheGame::ioc().Require<IRunGameManager>();
  run.StartGame(GameVisualMode::Visible);
  MeasureBattle(tour, run.game()->state());
  // The game object is still used after Exit(): the unseen steps go on with its state.
  run.Exit();
  // MeasureBattle() left these enemies with about a million hit points. With 1 they fall quickly,
  // and the unseen steps get past this fight to further victories.
  for (const auto& enemy : run.game()->state().enemies) enemy->hp = 1;
  MeasureUnseen(*run.game());
}

/*
 * Runs four small systems through QVGameSystems; each call adds a letter to one string in the
 * game's state, which thus shows who ran and in which order.
 */
#include "game/wagon/QVGameSystems.h"

#include <doctest/doctest.h>

#include <string>

using namespace wagon;

namespace {

struct Game final : IQVGameState {
  bool isOver() const override { return over; }
  bool over = false;
  std::string calls;
};

// The system b ends the game, and p is never updated.
struct Letter : QVGameSystem<Game> {
  explicit Letter(char name) : name(name) {}
  bool updatable() const override { return name != 'p'; }
  void Update(Game& game) override { game.calls += name, game.over |= name == 'b'; }
  void Clear(Game& game) override { game.calls += {'-', name}; }
  char name;
};

TEST_CASE("active systems are updated in order, until the end of the frame that ends the game") {
  Game game;
  QVGameSystems<Game, Letter> systems(game);
  Letter a('a'), p('p'), b('b'), c('c');
  b.SetActive(false);
  for (Letter* system : {&a, &p, &b, &c}) systems.RegisterSystem(*system);
  systems.Update();
  systems.ActivateAllNotActiveSystems();
  systems.Update();
  systems.Update();
  systems.Clear();
  game.over = false;
  systems.Update();
  // The first frame gives "ac", without the inactive b. In the second, b ends the game but c still
  // gets its turn: "abc". The third adds nothing. Clear reaches p too, and no system runs after
  // it, although over is false again.
  CHECK(game.calls == "acabc-a-p-b-c");
}

}  // namespace

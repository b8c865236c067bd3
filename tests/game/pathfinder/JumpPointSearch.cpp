/*
 * Compares FindRouteCorners with a plain Dijkstra search on random grids. For each grid one
 * Dijkstra run gives the distance from a start to all reachable cells, and 40 goals are then
 * judged by it. The corners of a route are joined into single steps again, and these must obey
 * CanStep, the rule that the Dijkstra search uses too.
 */
#include "game/pathfinder/JumpPointSearch.h"

#include <doctest/doctest.h>

#include <queue>

#include "game/pathfinder/PathfinderHelpers.h"
#include "libs/base/Random.h"

using namespace pathfinder;

namespace {

// A diagonal step needs both cells beside it to be free: from (2, 2) by (1, 1), the cells (3, 2),
// (2, 3) and (3, 3) must be walkable. The cell being left isn't checked, so a route may start on a
// blocked one.
bool CanStep(const WalkableGrid& grid, Vector2Int from, Vector2Int step) {
  return grid.IsWalkableAt(from + step) &&
         (!step.x || !step.y ||
          (grid.IsWalkableAt(from.x + step.x, from.y) && grid.IsWalkableAt(from.x, from.y + step.y)));
}

// Returns each cell's distance from `start` by Dijkstra's algorithm, or -1 if no route leads there.
Grid<double> DistancesFrom(const WalkableGrid& grid, Vector2Int start) {
  Grid<double> distances(grid.width(), grid.height(), -1);
  // Costs are stored negated, because the queue gives out the greatest pair first and the nearest
  // cell must come first.
  std::priority_queue<std::pair<double, Vector2Int>> open;
  for (open.push({0, start}); !open.empty();) {
    auto [cost, cell] = open.top();
    open.pop();
    // A cell can be queued several times; its first visit had the shortest distance.
    if (distances[cell] >= 0) continue;
    distances[cell] = std::abs(cost);
    ForEachCell({-1, -1}, {1, 1}, [&](Vector2Int step) {
      if (CanStep(grid, cell, step)) open.push({cost - std::hypot(step.x, step.y), cell + step});
    });
  }
  return distances;
}

}  // namespace

TEST_CASE("the search finds a route if Dijkstra's algorithm does, and an equally short one") {
  Random chance(11);
  int found = 0, none = 0;
  for (int round = 0; round < 120; ++round) {
    // The search handles 64 cells at a time, so some sizes are near multiples of 64.
    constexpr Vector2Int sizes[] = {{42, 37}, {1, 9}, {7, 7}, {64, 5}, {6, 65}, {140, 9}};
    Vector2Int size = sizes[round % 6];
    auto anyCell = [&] { return Vector2Int{chance.Range(0, size.x), chance.Range(0, size.y)}; };
    WalkableGrid grid(size.x, size.y, true);
    // The divisor runs from 2 to 6, so the grids differ in density. Cells drawn twice make the
    // real number of obstacles smaller.
    for (int i = chance.Range(0, size.x * size.y / (round % 5 + 2)); i > 0; --i)
      grid.SetWalkableAt(anyCell(), false);
    Vector2Int start = anyCell();  // may be blocked
    Grid<double> distances = DistancesFrom(grid, start);

    for (int ask = 0; ask < 40; ++ask) {
      Vector2Int goal = ask == 0 ? start : anyCell();
      INFO("round ", round, " from ", TextOf(start), " to ", TextOf(goal));
      std::vector<Vector2Int> turns = FindRouteCorners(grid, start, goal);
      // The second condition matters if the goal is a blocked start, whose distance is 0.
      REQUIRE(turns.empty() == (distances[goal] < 0 || !grid.IsWalkableAt(goal)));
      ++(turns.empty() ? none : found);
      if (turns.empty()) continue;

      double length = 0;
      bool isWalkable = turns.front() == start && turns.back() == goal, alwaysTurns = true;
      Vector2Int step;
      for (size_t i = 1; i < turns.size(); ++i) {
        std::vector<Vector2Int> line = PathfinderHelpers::GetLineBetweenTwoPoints(turns[i - 1], turns[i]);
        // A leg that goes on in the last leg's direction would mean a needless corner. The zero
        // step before the first leg differs from any real one.
        alwaysTurns &= line.at(1) - line[0] != step;
        for (size_t k = 1; k < line.size(); ++k) {
          step = line[k] - line[k - 1];
          isWalkable &= CanStep(grid, line[k - 1], step);
          length += std::hypot(step.x, step.y);
        }
      }
      REQUIRE((isWalkable && alwaysTurns));
      REQUIRE(length == doctest::Approx(distances[goal]));
    }
  }
  // Guards against grids so open or so blocked that one outcome is hardly tested.
  CHECK(std::min(found, none) > 500);
}

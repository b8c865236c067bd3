// Compares the jump point search with plain A* on routes through the largest shop with 300 pieces of
// furniture.
#include <algorithm>
#include <cstdio>
#include <queue>

#include "bench/Timing.h"
#include "game/pathfinder/JumpPointSearch.h"
#include "libs/base/Random.h"

using namespace pathfinder;

namespace {

// The length of the shortest route, found by plain A*; -1 if there is none.
float PlainAStar(const WalkableGrid& grid, Vector2Int start, Vector2Int goal) {
  Grid<float> costs(grid.width(), grid.height(), 1e9f);
  Grid<char> closed(grid.width(), grid.height());
  std::priority_queue<std::pair<float, Vector2Int>> open;
  costs[start] = 0;
  for (open.push({0, start}); !open.empty();) {
    Vector2Int cell = open.top().second;
    open.pop();
    if (cell == goal) return costs[cell];
    if (std::exchange(closed[cell], true)) continue;
    ForEachCell({-1, -1}, {1, 1}, [&](Vector2Int step) {
      Vector2Int next = cell + step;
      if (!grid.IsWalkableAt(next) || !grid.IsWalkableAt(next.x, cell.y) ||
          !grid.IsWalkableAt(cell.x, next.y))
        return;
      float cost = costs[cell] + (step.x && step.y ? 1.41421356f : 1);
      if (cost < costs[next]) open.push({-((costs[next] = cost) + (goal - next).ToVector2().length()), next});
    });
  }
  return -1;
}

using Trip = std::pair<Vector2Int, Vector2Int>;

template <class Search>
void Measure(const char* name, const std::vector<Trip>& trips, Search search) {
  std::vector<double> times;
  size_t found = 0;
  for (auto [from, to] : trips) {
    Stopwatch watch;
    found += search(from, to);
    times.push_back(watch.seconds() * 1e6);
  }
  std::ranges::sort(times);
  std::printf("%s: median %.1f µs, 99 in 100 below %.1f µs (%zu of %zu found)\n", name,
              times[times.size() / 2], times[times.size() * 99 / 100], found, trips.size());
}

}  // namespace

int main() {
  constexpr Vector2Int first{2, 9}, last{39, 33};  // the floor of the largest shop
  Random chance(1);
  auto anyCell = [&] {
    return Vector2Int{chance.Range(first.x, last.x + 1), chance.Range(first.y, last.y + 1)};
  };
  WalkableGrid grid(42, 37, false);
  ForEachCell(first, last, [&](Vector2Int cell) { grid.SetWalkableAt(cell, true); });
  // Each piece of furniture covers one cell. Every other row stays free, so that nearly all cells can be
  // reached.
  for (int pieces = 0; pieces < 300;) {
    Vector2Int cell = anyCell();
    if (cell.y % 2 == 0 && grid.IsWalkableAt(cell)) grid.SetWalkableAt(cell, false), ++pieces;
  }

  std::vector<Trip> trips;
  while (trips.size() < 20000)
    if (Trip trip{anyCell(), anyCell()}; grid.IsWalkableAt(trip.first) && grid.IsWalkableAt(trip.second))
      trips.push_back(trip);
  Measure("Jump point search among 300 pieces (aim: a median below 20 µs)", trips,
          [&](auto from, auto to) { return !FindRouteCorners(grid, from, to).empty(); });
  Measure("Plain A*", trips, [&](auto from, auto to) { return PlainAStar(grid, from, to) >= 0; });
}

#include "game/pathfinder/JumpPointSearch.h"

#include <algorithm>
#include <bit>
#include <numbers>
#include <optional>

// A* that considers only jump points: the goal, and cells where a shortest route may turn. On a horizontal or
// vertical line, these are where an obstacle beside the line ends. On a diagonal, they are the cells from
// which a horizontal or vertical line leads to another jump point.
namespace pathfinder {
namespace {

constexpr int32_t Nowhere = -1;

// Scans a row or column from the cell after `from`, 64 cells at a time. Returns the first cell that is `goal`
// or where an obstacle beside the line ends, or Nowhere if an obstacle on the line comes first.
template <bool upwards>
int32_t Look(const WalkableGrid::BitLines& lines, int32_t line, int32_t from, int32_t goal) {
  const uint64_t *own = lines[line], *left = lines[line - 1], *right = lines[line + 1];
  int32_t words = lines.words(), bit = from % 64;
  uint64_t ahead = upwards ? ~uint64_t(1) << bit : (uint64_t(1) << bit) - 1;
  for (int32_t word = from / 64; word >= 0 && word < words; word += upwards ? 1 : -1, ahead = ~uint64_t(0)) {
    auto opens = [&](const uint64_t* side) {
      uint64_t before = upwards ? side[word] << 1 | (word > 0 ? side[word - 1] >> 63 : 0)
                                : side[word] >> 1 | (word + 1 < words ? side[word + 1] << 63 : 0);
      return side[word] & ~before;
    };
    uint64_t stops = ~own[word] | opens(left) | opens(right);
    if (goal != Nowhere && goal / 64 == word) stops |= uint64_t(1) << (goal % 64);
    if (!(stops &= ahead)) continue;
    int32_t first = upwards ? std::countr_zero(stops) : 63 - std::countl_zero(stops);
    return own[word] >> first & 1 ? word * 64 + first : Nowhere;
  }
  return Nowhere;
}

Vector2Int DirectionOf(Vector2Int way) { return {(way.x > 0) - (way.x < 0), (way.y > 0) - (way.y < 0)}; }

// Each thread uses one Search object for all of its routes. This saves memory allocations.
class Search {
 public:
  std::vector<Vector2Int> Run(const WalkableGrid& grid, Vector2Int start, Vector2Int goal) {
    _grid = &grid;
    _goal = goal;
    ++_run;
    if (_nodes.width() != grid.width() || _nodes.height() != grid.height())
      _nodes = Grid<Node>(grid.width(), grid.height());
    _open.clear();

    Reach(start, start, 0);
    while (!_open.empty()) {
      std::pop_heap(_open.begin(), _open.end());
      Vector2Int cell = _open.back().cell;
      _open.pop_back();
      if (cell == goal) return TurnsBackTo(start);
      if (!std::exchange(_nodes[cell].closed, true)) Expand(cell);
    }
    return {};
  }

 private:
  struct Node {
    uint64_t run = 0;  // the number of the search that wrote this node; later searches ignore the node
    float cost = 0;
    bool closed = false;
    Vector2Int parent;
  };
  struct Open {
    float estimate;
    Vector2Int cell;
    bool operator<(const Open& other) const { return estimate > other.estimate; }
  };

  bool IsFree(Vector2Int cell) const { return _grid->IsWalkableAt(cell); }

  void Reach(Vector2Int cell, Vector2Int parent, float cost) {
    Node& node = _nodes[cell];
    if (node.run == _run && (node.closed || node.cost <= cost)) return;
    node = {_run, cost, false, parent};
    _open.push_back({cost + (_goal - cell).ToVector2().length(), cell});
    std::push_heap(_open.begin(), _open.end());
  }

  void Expand(Vector2Int cell) {
    Vector2Int way = DirectionOf(cell - _nodes[cell].parent);
    if (way == Vector2Int()) {
      ForEachCell({-1, -1}, {1, 1}, [&](Vector2Int any) {
        if (any != Vector2Int()) Jump(cell, any);
      });
      return;
    }
    Jump(cell, way);
    if (way.x && way.y) {
      Jump(cell, {way.x, 0});
      Jump(cell, {0, way.y});
      return;
    }
    for (Vector2Int side : {Vector2Int{way.y, way.x}, Vector2Int{-way.y, -way.x}})
      if (IsFree(cell + side) && !IsFree(cell + side - way)) {
        Jump(cell, side);
        Jump(cell, side + way);
      }
  }

  void Jump(Vector2Int from, Vector2Int way) {
    bool diagonal = way.x && way.y;
    int32_t steps = diagonal ? StepsDiagonally(from, way) : StepsStraight(from, way);
    if (steps == 0) return;
    Reach(from + way * steps, from,
          _nodes[from].cost + float(steps) * (diagonal ? std::numbers::sqrt2_v<float> : 1));
  }

  // These two functions return the number of steps to the next jump point, or 0 if there is none.
  int32_t StepsStraight(Vector2Int from, Vector2Int way) const {
    const WalkableGrid::BitLines& lines = way.x ? _grid->rows() : _grid->columns();
    auto [line, at] = way.x ? std::pair(from.y, from.x) : std::pair(from.x, from.y);
    auto [goalLine, goalAt] = way.x ? std::pair(_goal.y, _goal.x) : std::pair(_goal.x, _goal.y);
    if (goalLine != line) goalAt = Nowhere;
    int32_t found =
        way.x + way.y > 0 ? Look<true>(lines, line, at, goalAt) : Look<false>(lines, line, at, goalAt);
    return found == Nowhere ? 0 : std::abs(found - at);
  }
  int32_t StepsDiagonally(Vector2Int cell, Vector2Int way) const {
    Vector2Int across{way.x, 0}, along{0, way.y};
    for (int32_t steps = 1; IsFree(cell + across) && IsFree(cell + along) && IsFree(cell + way); ++steps) {
      cell = cell + way;
      if (cell == _goal || StepsStraight(cell, across) || StepsStraight(cell, along)) return steps;
    }
    return 0;
  }

  std::vector<Vector2Int> TurnsBackTo(Vector2Int start) const {
    std::vector<Vector2Int> turns{_goal};
    for (Vector2Int cell = _goal; cell != start;) {
      Vector2Int parent = _nodes[cell].parent;
      if (DirectionOf(cell - parent) != DirectionOf(parent - _nodes[parent].parent)) turns.push_back(parent);
      cell = parent;
    }
    std::ranges::reverse(turns);
    return turns;
  }

  const WalkableGrid* _grid = nullptr;
  Vector2Int _goal;
  uint64_t _run = 0;
  Grid<Node> _nodes;
  std::vector<Open> _open;  // a heap, the lowest estimate first
};

}  // namespace

std::vector<Vector2Int> FindRouteCorners(const WalkableGrid& grid, Vector2Int start, Vector2Int destination) {
  if (!grid.Contains(start) || !grid.IsWalkableAt(destination)) return {};
  thread_local Search search;
  return search.Run(grid, start, destination);
}

}  // namespace pathfinder

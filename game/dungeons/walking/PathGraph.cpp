/*
 * Searches for the shortest path with A*, using the straight distance to the goal as the estimate.
 * It only reads the graph and keeps its costs in local variables, so several threads may search at
 * once.
 */
#include "game/dungeons/walking/PathGraph.h"

#include <algorithm>
#include <limits>
#include <queue>
#include <span>

namespace dungeons {

namespace {

struct NodeCost {
  // The order of the members matters, as the comparison goes through them in turn: at equal total
  // cost, the node nearer to the goal comes first.
  float fCost, hCost;
  size_t idx;
  auto operator<=>(const NodeCost&) const = default;
};

struct Visit {
  float gCost = std::numeric_limits<float>::infinity();
  size_t origin = 0;
  bool isClosed = false;
};

}  // namespace

std::vector<int32_t> PathGraph::FindPath(int32_t startId, int32_t endId) const {
  // A negative id becomes a huge number here, so the next line rejects it as well.
  const auto start = size_t(startId), end = size_t(endId);
  if (start >= nodes.size() || end >= nodes.size()) return {};
  auto between = [this](size_t a, size_t b) {
    return Distance(nodes[a].nodePosition, nodes[b].nodePosition);
  };

  // If a shorter path to a node is found, the node is added to the queue again. Its old entry is ignored
  // later, because the node is closed by then.
  std::priority_queue<NodeCost, std::vector<NodeCost>, std::greater<>> open;
  std::vector<Visit> visits(nodes.size());
  visits[start].gCost = 0;
  open.push({0, 0, start});
  for (int expansions = 0; !open.empty() && !visits[end].isClosed && expansions < MaxExpansions;) {
    const size_t current = open.top().idx;
    open.pop();
    if (std::exchange(visits[current].isClosed, true)) continue;
    ++expansions;
    const Node& node = nodes[current];
    for (const int32_t id : std::span(coonections).subspan(node.connectionStart, node.connectionCount)) {
      const auto next = size_t(id);
      const float g = visits[current].gCost + between(current, next), h = between(next, end);
      if (visits[next].isClosed || g >= visits[next].gCost) continue;
      visits[next] = {g, current};
      open.push({g + h, h, next});
    }
  }

  std::vector<int32_t> path;
  // Walks back from the goal and leaves out the start: 0, 2, 5 is collected as 5, 2 and then
  // reversed.
  if (visits[end].isClosed)
    for (size_t at = end; at != start; at = visits[at].origin) path.push_back(int32_t(at));
  std::ranges::reverse(path);
  return path;
}

}  // namespace dungeons

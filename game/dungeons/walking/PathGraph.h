#pragma once

#include <vector>

#include "engine/Math.h"
#include "libs/base/Namespaces.h"

namespace dungeons {

// A map's points as plain data, so that any thread can search for paths.
struct PathGraph {
  static constexpr int MaxExpansions = 1001;
  struct Node {
    Vector3 nodePosition;
    size_t connectionStart = 0, connectionCount = 0;
  };

  std::vector<Node> nodes;           // by the points' ids
  std::vector<int32_t> coonections;  // the ids of the neighbours of node 0, then of node 1, …

  // The ids of the points on the shortest path, without `startId`. Curves are measured as straight lines.
  // Empty if there is no path, or if the search exceeds MaxExpansions.
  std::vector<int32_t> FindPath(int32_t startId, int32_t endId) const;
};

}  // namespace dungeons

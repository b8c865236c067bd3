#pragma once

#include <vector>

#include "engine/Math.h"
#include "libs/base/Namespaces.h"

namespace dungeons {

// The points of a map as plain numbers, which any thread may search.
struct PathGraph {
  static constexpr int MaxExpansions = 1001;
  struct Node {
    Vector3 nodePosition;
    size_t connectionStart = 0, connectionCount = 0;
  };

  std::vector<Node> nodes;           // by id
  std::vector<int32_t> coonections;  // the ids of all neighbours, node after node

  // The shortest way as the crow flies from point to point, without its start. Empty when there is none, or
  // when the search gives up.
  std::vector<int32_t> FindPath(int32_t startId, int32_t endId) const;
};

}  // namespace dungeons

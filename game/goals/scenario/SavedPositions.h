#pragma once

#include <string>
#include <vector>

#include "engine/Vector2Int.h"
#include "libs/base/Namespaces.h"

namespace goals {

// Saves the positions of a script's customers on the device. A position is a cell of the grid.
class SavedPositions {
 public:
  static Vector2Int Get(const std::string& key);  // (0, 0) if nothing was saved
  void Save(const std::string& key, Vector2Int position);
  void RemoveAll();  // removes only the positions that were saved by this object

 private:
  std::vector<std::string> _writtenKeys;
};

}  // namespace goals

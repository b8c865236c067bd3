#pragma once

#include <string>
#include <vector>

#include "engine/Vector2Int.h"
#include "libs/base/Namespaces.h"

namespace goals {

// Saves the cells of a script's customers on the device.
class SavedPositions {
 public:
  static Vector2Int Get(const std::string& key);  // (0, 0) if nothing was saved
  void Save(const std::string& key, Vector2Int position);
  void RemoveAll();  // removes only the positions that were saved by this object

 private:
  std::vector<std::string> _writtenKeys;
};

}  // namespace goals

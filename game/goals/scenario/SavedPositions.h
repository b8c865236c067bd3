#pragma once

#include <string>
#include <vector>

#include "engine/Vector2Int.h"
#include "libs/base/Namespaces.h"

namespace goals {

// The cells of a script's customers, on the device.
class SavedPositions {
 public:
  static Vector2Int Get(const std::string& key);  // (0, 0) when there is none
  void Save(const std::string& key, Vector2Int position);
  void RemoveAll();  // that this has saved

 private:
  std::vector<std::string> _writtenKeys;
};

}  // namespace goals

#pragma once

#include <string>

#include "engine/Vector2Int.h"
#include "libs/base/Namespaces.h"

namespace goals {

// Remembers how far a script has come, so that one that was interrupted can hurry to that place.
class IMilestoneController {
 public:
  virtual ~IMilestoneController() = default;

  virtual void AddMilestone(const std::string& milestone) = 0;
  virtual void RemoveAllMileStones() = 0;
  // Whether the script is still before the last milestone that it passed earlier.
  virtual bool Skip() const = 0;

  // This play, and every later one with this controller, ends at its next update.
  bool isForceComplete = false;

  // Where a customer of the script stands; (0, 0) when nothing was saved.
  virtual Vector2Int GetSavedPosition(const std::string& key) const = 0;
  virtual void SavePosition(Vector2Int position, const std::string& key) = 0;
};

}  // namespace goals

#pragma once

#include <string>

#include "engine/Vector2Int.h"
#include "libs/base/Namespaces.h"

namespace goals {

// Saves the milestones that a script has passed, so that an interrupted script can skip to the last one.
class IMilestoneController {
 public:
  virtual ~IMilestoneController() = default;

  virtual void AddMilestone(const std::string& milestone) = 0;
  virtual void RemoveAllMileStones() = 0;
  // Whether steps must be skipped: an interrupted script starts again, and skips to the last milestone that
  // it had passed.
  virtual bool Skip() const = 0;

  // If set, all scripts with this controller end at their next update.
  bool isForceComplete = false;

  // The cell that was saved for this customer, or (0, 0).
  virtual Vector2Int GetSavedPosition(const std::string& key) const = 0;
  virtual void SavePosition(Vector2Int position, const std::string& key) = 0;
};

}  // namespace goals

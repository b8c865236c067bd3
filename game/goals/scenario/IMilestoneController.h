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
  // Whether steps must be skipped, because the last saved milestone wasn't reached yet.
  virtual bool Skip() const = 0;

  // If set, all scripts with this controller end at their next update.
  bool isForceComplete = false;

  // The saved position of a script's customer; (0, 0) if nothing was saved.
  virtual Vector2Int GetSavedPosition(const std::string& key) const = 0;
  virtual void SavePosition(Vector2Int position, const std::string& key) = 0;
};

}  // namespace goals

#pragma once

#include "game/goals/scenario/IMilestoneController.h"
#include "game/goals/scenario/SavedPositions.h"

namespace goals {

// For a script that a developer is testing. The names of passed milestones are saved on the device.
class MilestoneControllerLocal final : public IMilestoneController {
 public:
  explicit MilestoneControllerLocal(std::string localSaveKey);

  void AddMilestone(const std::string& milestone) override;
  void RemoveAllMileStones() override;
  bool Skip() const override { return !_earlierCompletedMilestones.empty(); }
  Vector2Int GetSavedPosition(const std::string& key) const override { return SavedPositions::Get(key); }
  void SavePosition(Vector2Int position, const std::string& key) override { _positions.Save(key, position); }

 private:
  std::string _localSaveKey;
  std::vector<std::string> _mileStones, _earlierCompletedMilestones;
  SavedPositions _positions;
};

}  // namespace goals

#pragma once

#include <string>

#include "game/goals/scenario/IMilestoneController.h"
#include "game/goals/scenario/SavedPositions.h"
#include "libs/base/Event.h"

namespace goals {

class Quest;

// Saves how far a quest's script has run: the number of passed milestones on the server, and the positions of
// the script's customers on the device.
class MilestoneController final : public IMilestoneController {
 public:
  explicit MilestoneController(const Quest& quest);

  Event<const std::string&, int32_t> SetQuestStash;  // the quest's ident, and the number of passed milestones

  void AddMilestone(const std::string& milestone) override;
  void RemoveAllMileStones() override { _positions.RemoveAll(); }
  bool Skip() const override { return _earlierCompletedMilestones > 0; }
  Vector2Int GetSavedPosition(const std::string& key) const override;
  void SavePosition(Vector2Int position, const std::string& key) override;

 private:
  std::string _questIdent;
  int32_t _mileStones = 0, _earlierCompletedMilestones = 0;
  SavedPositions _positions;
};

}  // namespace goals

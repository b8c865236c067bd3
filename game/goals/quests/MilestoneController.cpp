/*
 * Counts passed milestones so that a restarted script can skip those already reached. With 3
 * saved, the first three AddMilestone calls only use up the skips, and the fourth raises
 * SetQuestStash with 4.
 */
#include "game/goals/quests/MilestoneController.h"

#include "game/goals/quests/Quest.h"

namespace goals {

MilestoneController::MilestoneController(const Quest& quest) : _questIdent(quest.ident()) {
  if (const int64_t* passed = quest.stash().Find(QuestConstants::MileStone))
    _mileStones = _earlierCompletedMilestones = int32_t(*passed);
}

void MilestoneController::AddMilestone(const std::string&) {
  if (Skip())
    --_earlierCompletedMilestones;
  else
    SetQuestStash.Raise(_questIdent, ++_mileStones);
}

Vector2Int MilestoneController::GetSavedPosition(const std::string& key) const {
  // The quest's ident keeps equal keys of different quests apart.
  return SavedPositions::Get(key + _questIdent);
}

void MilestoneController::SavePosition(Vector2Int position, const std::string& key) {
  _positions.Save(key + _questIdent, position);
}

}  // namespace goals

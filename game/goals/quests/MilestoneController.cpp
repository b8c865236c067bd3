#include "game/goals/quests/MilestoneController.h"

#include "engine/device/Preferences.h"
#include "game/goals/quests/Quest.h"
#include "libs/base/Text.h"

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

void MilestoneController::RemoveAllMileStones() {
  for (const std::string& key : std::exchange(_writtenKeys, {})) ThePreferences().Delete(key);
  ThePreferences().Save();
}

Vector2Int MilestoneController::GetSavedPosition(const std::string& key) const {
  std::vector<std::string> parts = Split(ThePreferences().GetText(key + _questIdent), ',');
  if (parts.size() != 2) return {};
  return {ParseNumber<int32_t>(parts[0]).value_or(0), ParseNumber<int32_t>(parts[1]).value_or(0)};
}

void MilestoneController::SavePosition(Vector2Int position, const std::string& key) {
  ThePreferences().SetText(_writtenKeys.emplace_back(key + _questIdent),
                           Format("{0},{1}", position.x, position.y));
  ThePreferences().Save();
}

}  // namespace goals

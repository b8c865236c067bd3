/*
 * Keeps two lists that start with the same saved names: one grows and is written back, the other
 * shrinks as the restarted script passes its old milestones. With a and b saved, Skip stays true
 * until both have been added again.
 */
#include "game/goals/scenario/MilestoneControllerLocal.h"

#include <algorithm>

#include "core/utils/PreferredRecords.h"
#include "engine/device/Preferences.h"
#include "libs/base/Records.h"

namespace goals {

MilestoneControllerLocal::MilestoneControllerLocal(std::string localSaveKey)
    : _localSaveKey(std::move(localSaveKey)),
      _mileStones(ReadPreferred<std::vector<std::string>>(_localSaveKey)),
      _earlierCompletedMilestones(_mileStones) {}

void MilestoneControllerLocal::AddMilestone(const std::string& milestone) {
  // Must come before the check for duplicates: an old milestone is already in _mileStones, so
  // after an early return it would never be erased, and skipping would not end.
  std::erase(_earlierCompletedMilestones, milestone);
  if (std::ranges::count(_mileStones, milestone)) return;
  _mileStones.push_back(milestone);
  ThePreferences().SetText(_localSaveKey, ToJson(_mileStones));
  ThePreferences().Save();
}

void MilestoneControllerLocal::RemoveAllMileStones() {
  ThePreferences().Delete(_localSaveKey);
  // This also calls Save on the preferences, after the key above was deleted.
  _positions.RemoveAll();
}

}  // namespace goals

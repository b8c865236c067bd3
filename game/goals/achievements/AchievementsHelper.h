/*
 * Implements IAchievementsHelper on top of the groups library and the achievement manager, holding
 * no data of its own. Both are kept by reference and must outlive the helper.
 */
#pragma once

#include "game/goals/achievements/IAchievementsHelper.h"

namespace data {
class IAchievementGroupsLibrary;
}

namespace goals {

class AchievementsHelper final : public IAchievementsHelper {
 public:
  AchievementsHelper(IAchievementGroupsLibrary& groups, IAchievementManager& manager)
      : _groups(groups), _manager(manager) {}

  Group CreateAchievementGroupItemViewModel(const AchievementWrapper& wrapper) const override;
  Group CreateAchievementGroupItemViewModel(const std::string& groupId,
                                            const std::vector<AchievementPtr>& achievements) const override;
  // A known group without achievements gives a view model with 0 of 0 here, whereas the overload
  // for a wrapper returns nullopt when it finds no members.
  Group CreateAchievementGroupItemViewModel(const std::string& groupId) const override {
    return CreateAchievementGroupItemViewModel(groupId, MembersOf(groupId));
  }
  std::string GetAchievementIcon(const AchievementTemplate* template_) const override;

 private:
  std::vector<AchievementPtr> MembersOf(const std::string& groupId) const;

  IAchievementGroupsLibrary& _groups;
  IAchievementManager& _manager;
};

}  // namespace goals

/*
 * Builds the counters, icons and header texts for groups of achievements. Membership isn't stored
 * anywhere: it is found by comparing the group id in each achievement's template, and the group's
 * own template then comes from the groups library. The overloads that take a wrapper or an id
 * collect the members first and end in the overload that counts them. Nothing is cached, so a view
 * model is a snapshot of the moment it was made.
 */
#include "game/goals/achievements/AchievementsHelper.h"

#include "core/localisation/ILocalization.h"
#include "core/localisation/StringInjectExtension.h"
#include "game/data/achievements/IAchievementGroupsLibrary.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace goals {

// Walks through all achievements on every call and keeps the map's order. The result shares
// ownership, so its wrappers stay alive even if the manager replaces its own.
std::vector<AchievementPtr> AchievementsHelper::MembersOf(const std::string& groupId) const {
  std::vector<AchievementPtr> members;
  for (const auto& [ident, achievement] : _manager.achievements())
    if (achievement->template_.client.group == groupId) members.push_back(achievement);
  return members;
}

IAchievementsHelper::Group AchievementsHelper::CreateAchievementGroupItemViewModel(
    const AchievementWrapper& wrapper) const {
  const std::string& groupId = wrapper.template_.client.group;
  // The members come from the manager's current map, not from the wrapper, so this list is empty
  // when no current achievement has the wrapper's group.
  if (auto members = MembersOf(groupId); !members.empty())
    return CreateAchievementGroupItemViewModel(groupId, members);
  CustomLog::LogError("There is no group with achievement: " + wrapper.ident());
  return std::nullopt;
}

IAchievementsHelper::Group AchievementsHelper::CreateAchievementGroupItemViewModel(
    const std::string& groupId, const std::vector<AchievementPtr>& achievements) const {
  // An empty id skips the lookup and gets an error message of its own.
  const AchievementGroupTemplate* template_ = groupId.empty() ? nullptr : _groups.TryGetValue(groupId);
  if (!template_) {
    CustomLog::LogError(groupId.empty() ? "Group can't be null!"
                                        : "Can't get group template for id: " + groupId);
    return std::nullopt;
  }
  AchievementGroupItemViewModel group{template_, groupId, int32_t(achievements.size())};
  // The comparison adds 0 or 1: with one Active achievement and two in other states, the count is
  // 2 of 3.
  for (const AchievementPtr& achievement : achievements)
    group.completedAchievementsCount += achievement->status != AchievementStatus::Active;
  return group;
}

std::string AchievementsHelper::GetAchievementIcon(const AchievementTemplate* template_) const {
  if (!template_)
    CustomLog::LogError("Can't get achievement icon! AchievementTemplate is null!");
  else if (const AchievementGroupTemplate* group = _groups.TryGetValue(template_->client.group))
    return group->client.icon;
  else
    CustomLog::LogError("Can't get achievement group with name: " + template_->client.group);
  return "";
}

std::string AchievementTools::GetAchievementGroupSubHeader(const AchievementGroupItemViewModel& viewModel,
                                                           const localisation::ILocalization& localization) {
  int32_t completed = viewModel.completedAchievementsCount, total = viewModel.totalAchievementsCount;
  // Both numbers get the same color: 2 of 5 gives <#FFFFFF>2</color> and <#FFFFFF>5</color>, while
  // 5 of 5 uses B8FF72 twice. A group of 0 achievements also counts as completed.
  const char* color = completed == total ? "B8FF72" : "FFFFFF";
  return localisation::StringInjectExtension::TryInject(
      localization.LocalizedOrKey(SubHeaderLocKey),
      std::vector{FormatLoosely(CounterWithColor, color, completed),
                  FormatLoosely(CounterWithColor, color, total)});
}

}  // namespace goals

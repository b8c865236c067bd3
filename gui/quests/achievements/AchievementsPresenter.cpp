/*
 * Builds the lists for the achievement windows and rebuilds them each time an achievement is
 * collected. A tap on a group opens a new AchievementsPresenter for it; there, a tap on a row asks
 * the manager to collect. The row's new state arrives through onAchievementCollected, which makes
 * LoadData read the manager again.
 */
#include "gui/quests/achievements/AchievementsPresenter.h"

#include <algorithm>

#include "libs/logging/CustomLog.h"

namespace quests_gui {

void AchievementGroupsPresenter::ShowWindow() {
  Ref<AchievementGroupsWindow> window = LoadWindow<AchievementGroupsWindow>();
  _groups.Init(window->carouselView);
  _groups.On(&AchievementGroupItemView::onClick, [](const AchievementGroupItemViewModel& group) {
    NewPresenter<AchievementsPresenter>()->ShowWindow(group);
  });
  _groups.Show(LoadData());
  // A collected reward can change a group's counter, so the cards are built anew.
  _achievementManager.onAchievementCollected.AddListener(
      this, [this](const std::string&) { _groups.Show(LoadData()); });
  window->Show();
}

std::vector<AchievementGroupItemViewModel> AchievementGroupsPresenter::LoadData() const {
  OrderedMap<std::string, std::vector<AchievementPtr>> members;
  for (const auto& [ident, achievement] : _achievementManager.achievements()) {
    const std::string& groupId = achievement->template_.client.group;
    // The group's list must exist before the push below, which uses the result of Find unchecked.
    if (!members.Find(groupId)) members.Set(groupId, {});
    members.Find(groupId)->push_back(achievement);
  }
  std::vector<AchievementGroupItemViewModel> groups;
  for (const auto& [groupId, achievements] : members)
    if (auto group = _achievementsHelper.CreateAchievementGroupItemViewModel(groupId, achievements))
      groups.push_back(*group);
  std::ranges::stable_sort(groups, {}, [](const auto& group) { return group.template_->client.priority; });
  return groups;
}

// ---- AchievementsPresenter

void AchievementsPresenter::ShowWindow(const IAchievementsHelper::Group& groupItemViewModel,
                                       const std::string& ident) {
  if (!groupItemViewModel)
    return CustomLog::LogError("Can't init window with null AchievementGroupItemViewModel!");
  // Must be set before LoadData, which keeps only the achievements of this group.
  _groupId = groupItemViewModel->achievementGroupId;
  _window = LoadWindow<AchievementsWindow>();
  _window->Init(*groupItemViewModel);
  _rows.Init(_window->carouselView);
  _rows.On(&AchievementItemView::onClick, {this, &AchievementsPresenter::Claim});
  _rows.Show(LoadData());
  // Comes after Show, because the achievement is looked up among the rows just loaded.
  _rows.ScrollTo(
      _rows.Find([&](const AchievementPtr& achievement) { return achievement->ident() == ident; }));
  _achievementManager.onAchievementCollected.AddListener(this,
                                                         &AchievementsPresenter::OnAchievementCollected);
  _window->Show();
}

std::vector<AchievementPtr> AchievementsPresenter::LoadData() const {
  std::vector<AchievementPtr> list;
  for (const auto& [ident, achievement] : _achievementManager.achievements())
    if (achievement->template_.client.group == _groupId) list.push_back(achievement);
  // Sorts by a pair: ready rows get (0, 0), active ones (1, priority), the rest (2, 0). An active
  // one with priority 5, a ready one with 9 and a finished one with 1 thus come out as ready,
  // active, finished. Priority counts only among active rows; the stable sort leaves the others in
  // the manager's order.
  std::ranges::stable_sort(list, {}, [](const AchievementPtr& achievement) {
    if (achievement->status == AchievementStatus::Active)
      return std::pair(1, achievement->template_.client.priority);
    return std::pair(achievement->status == AchievementStatus::Ready ? 0 : 2, 0);
  });
  return list;
}

void AchievementsPresenter::OnAchievementCollected(const std::string&) {
  if (!_window) return;
  // Sorting again moves the claimed row to the end. The icon and title don't depend on progress,
  // so only the counter is updated below.
  _rows.Show(LoadData());
  if (auto group = _achievementsHelper.CreateAchievementGroupItemViewModel(_groupId))
    _window->SetCompletedAchievementCount(*group);
}

}  // namespace quests_gui

/*
 * Fills the cards of the achievement groups and the header of the window that shows one group.
 * Both use ShowGroup for the icon and title and CounterOf for the line below, so a group looks the
 * same in both places.
 */
#include "gui/quests/achievements/AchievementWindows.h"

#include "core/commands/badges/NotificationHelper.h"
#include "core/container/LazyInjection.h"
#include "core/localisation/ILocalization.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/common/notifications/NotificationView.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/core/assets/GOUtils.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"
#include "libs/logging/CustomLog.h"

namespace quests_gui {

namespace {

// Icon and title are checked apart, so a group that lacks one still shows the other. A missing
// icon leaves the image as it was, while a missing title clears the header.
void ShowGroup(const AchievementGroupItemViewModel& group, const Ref<Image>& icon, Text& header) {
  const AchievementGroupTemplate::ClientData& client = group.template_->client;
  if (client.icon.empty())
    CustomLog::LogError("Can't get achievementIcon for id: " + group.achievementGroupId);
  else
    GOUtils::LoadAddressableIcon(icon, client.icon);
  if (client.title.empty())
    CustomLog::LogError("Can't get achievementGroupHeader for id: " + group.achievementGroupId);
  header.SetText(client.title.empty() ? "" : Localized(client.title));
}

std::string CounterOf(const AchievementGroupItemViewModel& group) {
  return AchievementTools::GetAchievementGroupSubHeader(group, *LazyInjection<ILocalization>());
}

}  // namespace

void AchievementGroupItemView::OnCreated() { _button->AddClickListener(this, onClick); }

void AchievementGroupItemView::SetModel(const AchievementGroupItemViewModel& viewModel) {
  _notification->SetPattern(NotificationHelper::GetNameForAchievementGroup(viewModel.achievementGroupId));
  ShowGroup(viewModel, _icon, *_header);
  _subHeader->SetText(CounterOf(viewModel));
  int32_t total = viewModel.totalAchievementsCount;
  // Leaves before the division by zero; the bar then keeps its earlier fill.
  if (total == 0) return CustomLog::LogError(Format("{0} total achievements count is zero!", total));
  // The casts keep the fraction: 3 of 4 gives 0.75, where integer division would give 0.
  _progressBar->SetFillAmount(float(viewModel.completedAchievementsCount) / float(total));
}

void AchievementsWindow::Init(const AchievementGroupItemViewModel& groupItemViewModel) {
  ShowGroup(groupItemViewModel, _icon, *_header);
  SetCompletedAchievementCount(groupItemViewModel);
}

// Separate from Init so that a collected reward can update the counter without loading the icon
// and title again.
void AchievementsWindow::SetCompletedAchievementCount(const AchievementGroupItemViewModel& viewModel) {
  _subHeader->SetText(CounterOf(viewModel));
}

}  // namespace quests_gui

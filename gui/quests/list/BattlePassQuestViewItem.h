#pragma once

#include "gui/quests/list/IQuestViewItem.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"
#include "gui/widgets/timers/TimeLeft.h"

namespace engine {
class Image;
class Text;
}  // namespace engine
namespace gui {
class ButtonProxy;
class CustomProgressBar;
class NotificationView;
}  // namespace gui

namespace quests_gui {

class QuestIconWidget;

// The card for one of today's tasks of the battle pass. Taps on it do nothing.
class BattlePassQuestViewItem final : public BaseScrollElement, public IQuestViewItem {
 public:
  static constexpr const char* LoadPath = "Views/CarouselItems/BattlePassQuestViewItem";
  void Init(const QuestViewModel& viewModel) override;

 private:
  AUTHORED(Text, _title);
  AUTHORED(CustomProgressBar, _progressBar);
  AUTHORED(QuestIconWidget, _iconWidget);
  AUTHORED(Image, _back);
  SETTING(QuestBackgroundVariants, _backgroundVariants);
  AUTHORED(NotificationView, _notification);
};

// The card for the current day of the battle pass. Shows the time that is left.
class BattlePassMainQuestViewItem final : public BaseScrollElement, public IQuestViewItem {
 public:
  static constexpr const char* LoadPath = "Views/CarouselItems/BattlePassMainQuestViewItem";
  static constexpr std::string_view GetReward = "quest/status/claim_reward",
                                    QuestDone = "battlepass/status/quest_done";

  void Init(const QuestViewModel& viewModel) override;
  void SetBattlePassIcon(bool isPremium);

 private:
  void OnCreated() override;
  void OnClearResources() override { _dayTimer.Stop(); }
  void SetTimerText(double seconds);

  AUTHORED(ButtonProxy, _selector);
  AUTHORED(Text, _title);
  AUTHORED(SceneObject, _timerRow);
  AUTHORED(Text, _timerText);
  AUTHORED(Text, _titleReward);
  AUTHORED(NotificationView, _notification);
  AUTHORED(CustomProgressBar, _progressBar);
  AUTHORED(Image, _icon);
  AUTHORED(Image, _back);
  SETTING(QuestBackgroundVariants, _backgroundVariants);
  TimeLeft _dayTimer;
};

}  // namespace quests_gui

#pragma once

#include <set>

#include "gui/common/rewards/RewardShowSettings.h"
#include "gui/core/Presenter.h"
#include "gui/quests/list/IQuestViewItem.h"
#include "gui/widgets/lists/Carousel.h"

namespace goals {
class IQuestService;
}
namespace gui {
class INotificationManager;
}
namespace rewards {
class IBattlePassManager;
}

namespace quests_gui {

class QuestsWindow;

// Lists the quests, and claims the complete one that is tapped. The list changes by that, with the
// battle pass, and when a quest is called off.
class QuestsWindowPresenter final : public Presenter {
 public:
  QuestsWindowPresenter(IQuestService& questService, ISettingsDict& settings,
                        INotificationManager& notificationManager,
                        rewards::IBattlePassManager& battlePassManager)
      : _questService(questService),
        _notificationManager(notificationManager),
        _battlePassManager(battlePassManager),
        _showSettings(settings) {}

  void ShowWindow();

 private:
  std::vector<QuestViewModel> BuildList() const;
  void Rebuild();
  void Fill(BaseScrollElement& cell, const QuestViewModel& viewModel);
  void OnClick(const QuestViewModel& viewModel);
  void Claim(const QuestPtr& quest);
  void OnAnimationFinished(const QuestPtr& quest, const Vector3& rewardSlotPos);
  void OnClosed();

  IQuestService& _questService;
  INotificationManager& _notificationManager;
  rewards::IBattlePassManager& _battlePassManager;
  RewardShowSettings _showSettings;
  Ref<QuestsWindow> _window;
  Carousel<QuestViewModel> _cards;
  std::set<std::string> _claimed;  // the service has them until the server answers
  bool _isOutdated = false;        // until the card of a claimed one has gone
};

}  // namespace quests_gui

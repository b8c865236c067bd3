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

// Lists the quests, and claims the rewards of a complete quest when the player taps it. The list is updated
// after a claim, when the battle pass changes, and when a quest is cancelled.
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
  // Claimed quests, which aren't listed any more. `_questService` has them until the server answers.
  std::set<std::string> _claimed;
  bool _isOutdated = false;  // update the list when the claimed quest's card is gone
};

}  // namespace quests_gui

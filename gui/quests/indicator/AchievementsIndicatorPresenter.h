#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/payloads/views/BindingCommands.h"
#include "gui/quests/indicator/AchievementsIndicatorService.h"

namespace gui {
class IGUIManager;
}

namespace quests_gui {

class AchievementIndicatorView;

// Announces the milestones of achievements one after the other, while the player looks at the shop or the
// town and no popup covers them.
class AchievementsIndicatorPresenter final : public BaseRKCommandSubscriber {
 public:
  AchievementsIndicatorPresenter(AchievementsIndicatorService& indicatorService,
                                 IAchievementManager& achievementManager,
                                 IAchievementsHelper& achievementsHelper, IGUIManager& guiManager);
  static void BindHandlers(Handlers& on);
  void OnReConnect() override;

 private:
  void BindAchievementsIndicator(const BindAchievementsIndicatorCommand& command);
  void OnChangeShowingMessage(bool isMessageShowing);
  void OnTargetWindowActivate(const Ref<IGUIDialog>& window);
  void OnTargetWindowDeactivate(const Ref<IGUIDialog>& window);
  void StopShowingIndicator();
  void TryShowNextIndicator();
  void ResetNotFullyShown() { _notFullyShownMilestone.reset(); }
  void OnIndicatorShown();
  void ClickHandler(const std::string& ident);

  AchievementsIndicatorService& _indicatorService;
  IAchievementManager& _achievementManager;
  IAchievementsHelper& _achievementsHelper;
  IGUIManager& _guiManager;
  std::vector<Ref<IGUIDialog>> _possibleWindows;  // all windows that may show the cards
  Ref<IGUIDialog> _window;                        // the window that is visible now
  Ref<AchievementIndicatorView> _view;            // none while no card is shown
  std::optional<AchievementMilestoneData> _notFullyShownMilestone;
};

}  // namespace quests_gui

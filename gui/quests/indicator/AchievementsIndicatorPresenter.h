#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/payloads/views/BindingCommands.h"
#include "gui/quests/indicator/AchievementsIndicatorService.h"

namespace gui {
class IGUIManager;
}

namespace quests_gui {

class AchievementIndicatorView;

// Announces the progress of achievements on cards, one after the other, while the player looks at the shop or
// the town and no popup is open.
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
  std::vector<Ref<IGUIDialog>> _possibleWindows;  // all windows over which cards may appear
  Ref<IGUIDialog> _window;                        // the one of them that is visible now, or none
  Ref<AchievementIndicatorView> _view;            // the visible card, or none
  std::optional<AchievementMilestoneData> _notFullyShownMilestone;
};

}  // namespace quests_gui

/*
 * Shows queued milestones one at a time while a registered window is visible. Windows arrive
 * through a bind command, and their show and hide events set and clear `_window`, without which no
 * card starts. TryShowNextIndicator is the single place that starts a card. It runs when a window
 * appears, when the service queues something and when the previous card is done. A message popup
 * stops the display, and closing it starts the display again.
 */
#include "gui/quests/indicator/AchievementsIndicatorPresenter.h"

#include <algorithm>

#include "core/commands/Handlers.h"
#include "core/container/LazyInjection.h"
#include "game/goals/achievements/IAchievementsHelper.h"
#include "gui/core/IGUIManager.h"
#include "gui/hud/IGlobalCanvas.h"
#include "gui/quests/achievements/AchievementsPresenter.h"
#include "gui/quests/indicator/AchievementIndicatorView.h"
#include "libs/logging/CustomLog.h"

namespace quests_gui {

AchievementsIndicatorPresenter::AchievementsIndicatorPresenter(AchievementsIndicatorService& indicatorService,
                                                               IAchievementManager& achievementManager,
                                                               IAchievementsHelper& achievementsHelper,
                                                               IGUIManager& guiManager)
    : _indicatorService(indicatorService),
      _achievementManager(achievementManager),
      _achievementsHelper(achievementsHelper),
      _guiManager(guiManager) {
  guiManager.showMessageFlagChanged.Add(this, &AchievementsIndicatorPresenter::OnChangeShowingMessage);
  indicatorService.onPendingAchievementsChanged.AddListener(
      this, &AchievementsIndicatorPresenter::TryShowNextIndicator, TavrekEventListenerStrategy::Persistent);
}

void AchievementsIndicatorPresenter::BindHandlers(Handlers& on) {
  on(&AchievementsIndicatorPresenter::BindAchievementsIndicator, CreateInstance);
}

// The remembered milestone is dropped too, otherwise progress from before the reconnect would be
// announced after it.
void AchievementsIndicatorPresenter::OnReConnect() {
  StopShowingIndicator();
  ResetNotFullyShown();
}

// ---- the window behind the cards

void AchievementsIndicatorPresenter::BindAchievementsIndicator(
    const BindAchievementsIndicatorCommand& command) {
  StopShowingIndicator();
  Ref<IGUIDialog> window = command.window;
  std::erase(_possibleWindows, nullptr);
  // A window that is already listed is skipped, because a second set of handlers would run
  // everything twice.
  if (!window || std::ranges::count(_possibleWindows, window) > 0) return;
  _possibleWindows.push_back(window);
  window->onShow.Add(this, [this, window] { OnTargetWindowActivate(window); });
  window->onHide.Add(this, [this, window] { OnTargetWindowDeactivate(window); });
  window->onClosed.Add(this, [this, window] { OnTargetWindowDeactivate(window); });
}

void AchievementsIndicatorPresenter::OnChangeShowingMessage(bool isMessageShowing) {
  // StopShowingIndicator has cleared `_window` when the message opened, so the window has to be
  // looked up again when the message closes.
  Ref<IGUIDialog> window = _guiManager.currentWindow();
  if (isMessageShowing)
    StopShowingIndicator();
  else if (window && std::ranges::count(_possibleWindows, window) > 0)
    OnTargetWindowActivate(window);
}

void AchievementsIndicatorPresenter::OnTargetWindowActivate(const Ref<IGUIDialog>& window) {
  _window = window;
  _indicatorService.RequestUpdate();
  // Milestones that are already waiting are shown now. Those that the update brings come later
  // through onPendingAchievementsChanged.
  TryShowNextIndicator();
}

// Ignores all windows except `_window`, because the previous window may close after the next one has opened.
void AchievementsIndicatorPresenter::OnTargetWindowDeactivate(const Ref<IGUIDialog>& window) {
  if (!_window || window == _window) StopShowingIndicator();
}

void AchievementsIndicatorPresenter::StopShowingIndicator() {
  _window = nullptr;
  // `_view` is emptied before the card is cleared, so nothing that runs during ClearAnimation
  // finds a card that is on its way out.
  if (Ref<AchievementIndicatorView> view = std::exchange(_view, nullptr)) view->ClearAnimation();
}

// ---- the cards that announce progress

void AchievementsIndicatorPresenter::TryShowNextIndicator() {
  if (!_window || _view || _guiManager.isShowingMessage()) return;
  // GetNextData removes the milestone from the queue, so it is kept here until its card has fully
  // slid in. If a popup interrupts the slide, the same milestone is shown again next time. If the
  // popup comes during the pause, the milestone counts as seen and the next one follows.
  if (!_notFullyShownMilestone) _notFullyShownMilestone = _indicatorService.GetNextData();
  if (!_notFullyShownMilestone) return;
  Ref<SceneObject> card = LazyInjection<IGlobalCanvas>()->GetAchievementIndicatorView();
  if (!card) return;
  _view = card->Get<AchievementIndicatorView>();
  _view->onClick.Add(this, &AchievementsIndicatorPresenter::ClickHandler);
  _view->Init(*_notFullyShownMilestone);
  _view->ShowAnimated({this, &AchievementsIndicatorPresenter::ResetNotFullyShown})
      .OnComplete(this, &AchievementsIndicatorPresenter::OnIndicatorShown);
}

// `_view` must be empty before the next attempt, because TryShowNextIndicator returns while a card
// is set. This is how the queue is worked off without further events.
void AchievementsIndicatorPresenter::OnIndicatorShown() {
  _view = nullptr;
  TryShowNextIndicator();
}

void AchievementsIndicatorPresenter::ClickHandler(const std::string& ident) {
  const AchievementPtr* achievement = _achievementManager.achievements().Find(ident);
  if (!achievement) return CustomLog::LogError("can not find achievement with ident:: " + ident);
  NewPresenter<AchievementsPresenter>()->ShowWindow(
      _achievementsHelper.CreateAchievementGroupItemViewModel(**achievement), ident);
}

}  // namespace quests_gui

/*
 * Draws the shop's main screen and the label on its inventory button, and passes clicks on as
 * events without acting on them. The label runs a small timer: SwitchTo starts or stops it, Frame
 * advances it while the window is shown, and at its end the title returns and
 * `onAnimationCompleted` is raised. The window tells the label when it is shown and hidden, so
 * OnCreated has to connect the two.
 */
#include "gui/shop/hub/ShopGuiWindow.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/container/LazyInjection.h"
#include "engine/device/Preferences.h"
#include "engine/ui/Text.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/widgets/CustomProgressBar.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace shop_gui {

// ---- ShopGuiWindowInventoryButtonWidget

void ShopGuiWindowInventoryButtonWidget::SwitchTo(State state, bool withRollbackAnimation,
                                                  bool forceStopAnimation) {
  // With both flags false a running countdown goes on, and just the visible part changes. If both
  // are true, `forceStopAnimation` wins.
  if (withRollbackAnimation || forceStopAnimation) {
    _animationPlaying = !forceStopAnimation;
    _showingTimer = forceStopAnimation ? FLT_MAX : 0;
  }
  if (state != State::Title && state != State::Progress)
    return CustomLog::LogError(Format("unexpected state {0}", int32_t(state)));
  _progressBar->object().SetActive(state == State::Progress);
  _title->object().SetActive(state == State::Title);
}

void ShopGuiWindowInventoryButtonWidget::SetProgress(float progress) { _progressBar->SetProgress(progress); }

void ShopGuiWindowInventoryButtonWidget::SetProgressText(std::string text) {
  _progressText->SetText(std::move(text));
}

void ShopGuiWindowInventoryButtonWidget::Frame() {
  if (!_showing || !_animationPlaying) return;
  // The test comes before the addition. With a showing time of 2 seconds and frames of 0.5, four
  // frames are counted and the fifth brings the title back.
  if (_showingTimer < GUIConstants::settings().inventoryIndicatorSettings.progressBarShowingTime) {
    _showingTimer += TheClock().deltaTime();
    return;
  }
  // This stops the timer before the event is raised, so the event comes once per countdown and a
  // listener may start a new one.
  SwitchTo(State::Title, false, true);
  onAnimationCompleted.Raise();
}

// ---- ShopGuiWindow

UIMode ShopGuiWindow::uiMode() const {
  return UIMode::Shop | UIMode::ShowScreenAnimation | UIMode::SaveShopCamera | UIMode::SafeTimeWindow;
}

TopBarMode ShopGuiWindow::uiTopBarMode() const {
  using enum TopBarMode;
  return hard | soft | energy | allowNavigation | menu | playerLevelIntreactive | playerLevel | offers |
         defence | defenceBuff | wagonGameEvent | quests;
}

BubbleTag ShopGuiWindow::visibleBubbles() const {
  using enum BubbleTag;
  return Default | ShopExpand | MapItemUpgrade | UpgradeComplete | WagonGameEvent;
}

void ShopGuiWindow::OnCreated() {
  // The listener is the window's own event, so a click goes straight to whoever subscribed to it.
  _designButton->AddClickListener(this, onDesignButtonClicked);
  _inventoryButton->AddClickListener(this, onInventoryButtonClicked);
  _charactersButton->AddClickListener(this, onCharactersButtonClicked);
  _chatButton->AddClickListener(this, onChatButtonClicked);
  _bankButton->AddClickListener(this, onBankButtonClicked);
  onShown.Add(_inventoryButtonWidget.get(), &ShopGuiWindowInventoryButtonWidget::OnShown);
  onHide.Add(_inventoryButtonWidget.get(), &ShopGuiWindowInventoryButtonWidget::OnHide);
}

void ShopGuiWindow::ShowWith(bool isModal) {
  AreaWindow::ShowWith(isModal);
  // Raised after the base class has done its part, so listeners find the window already set up by
  // it.
  onOpened.Raise();
}

void ShopGuiWindow::SetCharactersCount(int32_t counter) {
  // With 0 the old text stays in place.
  if (counter > 0) _charactersReadyCount->SetText(std::to_string(counter));
}

void ShopGuiWindow::SendNotif() {
  ThePreferences().SetInt("menu.store.ad_premium", 0);
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(
      NewNotificationCommand{.pattern = "menu.store.default.ad_premium",
                             .checkFunc = GameNotificationCheckFunc::AdPremium,
                             .forceAddingToActive = true});
}

}  // namespace shop_gui

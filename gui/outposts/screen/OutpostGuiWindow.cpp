/*
 * Builds the main outpost window and connects its buttons. Clicks on the buttons raise the
 * window's events, and the presenter answers them by opening the bank, the skip-time offer or the
 * global map. The window is wired and filled before it is shown, then returned so that the caller
 * can add its own listeners.
 */
#include "gui/outposts/screen/OutpostGuiWindow.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/badges/NotificationHelper.h"
#include "game/offers/OpenBank.h"
#include "game/outposts/IOutpostsManager.h"
#include "game/outposts/OutpostTools.h"
#include "gui/common/notifications/NotificationView.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/core/GUITriggers.h"
#include "gui/outposts/skip/SkipTimePresenters.h"

namespace outposts_gui {

void OutpostGuiWindow::OnCreated() {
  _designButton->AddClickListener(this, onDesignClick);
  _bankButton->AddClickListener(this, onBankButtonClicked);
  _mapButton->AddClickListener(this, onMapClick);
  _boostButton->AddClickListener(this, onBoostClicked);
}

void OutpostGuiWindow::Init(const OutpostState& outpostState) {
  InitForOutpost(outpostState);
  // The pattern contains the outpost's name, and the skip-time offer disposes of the notification
  // with the same pattern after its video.
  _adNotificationView->SetPattern(NotificationHelper::GetOutpostSkipTimeAd(outpostState.name));
}

Ref<OutpostGuiWindow> OutpostGUIWindowPresenter::Show() {
  _window = LoadWindow<OutpostGuiWindow>();
  _window->onMapClick.Add(this, &OutpostGUIWindowPresenter::ShowGlobalMap);
  _window->onBankButtonClicked.Add(this, [] { offers::OpenBank(); });
  // `OutpostSkipTimePresenter` reads the current outpost itself, so nothing needs to be passed on.
  _window->onBoostClicked.Add(this, [] { NewPresenter<OutpostSkipTimePresenter>()->Show(); });
  _window->Init(*_outposts.currentOutpostState());
  OutpostTools::TrySetAdNotification(_outposts.currentOutpost(), _outposts, _ads, _dispatcher);
  _window->Show();
  return _window;
}

void OutpostGUIWindowPresenter::ShowGlobalMap() {
  // Only asks for navigation; the window isn't closed here.
  _dispatcher.DispatchCommand(NavigationMenuNavigateTrigger{.toAreaType = NavigationAreaType::GlobalMap});
}

}  // namespace outposts_gui

/*
 * Counts down a siege effect in a small widget and opens the popup when it is tapped. The widget
 * announces itself with a bind command, and the presenter then listens to its taps. The presenter
 * also keeps the side bar's widget, and fills or hides it after a sync, a change of siege status
 * or a request from the widget itself.
 */
#include "gui/towndefence/buffs/DefenceBuffWidget.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/time/IServerTimeModel.h"
#include "core/commands/time/TimeUtils.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/towndefence/ITownDefenceMetaManager.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/towndefence/buffs/BuffPopupWindow.h"
#include "libs/base/Numbers.h"

namespace towndefence_gui {

void DefenceBuffWidget::Created() {
  // The event gets a copy of the ident, so a listener that causes a new Init can't change the
  // string while it is being read.
  _button->AddClickListener(this, [this] { onClick.Raise(std::string(_buildingIdent)); });
}

void DefenceBuffWidget::OnInitiallyEnableVisibility() {
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(
      BindDefenceBuffWidgetCommand{.widgetView = this, .globalWidget = _isGlobal});
}

void DefenceBuffWidget::Init(std::string buildingIdent, bool isBuff, double timeLeft) {
  _buildingIdent = std::move(buildingIdent);
  // The end is stored as a point in server time, so slow or skipped frames can't make the
  // countdown drift.
  _endsAt = _serverTime->GetTime() + timeLeft;
  _buffIcon->SetSprite(isBuff ? _buffSprite : _debuffSprite);
  _timeText->SetColor(isBuff ? _buffColor : _debuffColor);
  ShowTime(timeLeft);
}

// In a window, the widget is shown at once. In the side bar, the side bar decides when it is shown.
void DefenceBuffWidget::Show() {
  if (_isGlobal)
    BaseSidebarElement::Show();
  else
    SetVisibility(true);
  object().SetActive(true);
}

void DefenceBuffWidget::Hide() {
  if (_isGlobal) BaseSidebarElement::Hide();
  object().SetActive(false);
}

void DefenceBuffWidget::Frame() {
  const double timeLeft = _endsAt - _serverTime->GetTime();
  // The widget hides itself at the end without waiting for the presenter.
  if (timeLeft < 0) return Hide();
  // The text is rebuilt only when the number of whole seconds has changed, not on every frame.
  if (ToInt64(timeLeft) != _lastSecond) ShowTime(timeLeft);
}

void DefenceBuffWidget::ShowTime(double timeLeft) {
  // Stored here so that the first text from Init also counts as shown.
  _lastSecond = ToInt64(timeLeft);
  _timeText->SetText(TimeUtils::ToTimeString(timeLeft, false));
}

// ---- DefenceBuffWidgetPresenter

DefenceBuffWidgetPresenter::DefenceBuffWidgetPresenter(IRKCommandDispatcher& dispatcher,
                                                       ITownDefenceMetaManager& metaManager)
    : _metaManager(metaManager) {
  dispatcher.onSyncReady.Add(this, &DefenceBuffWidgetPresenter::RefreshGlobalWidget);
  metaManager.onStatusChanged.AddListener(
      this, [this](DefenceStatus) { RefreshGlobalWidget(); }, TavrekEventListenerStrategy::Persistent);
}

void DefenceBuffWidgetPresenter::BindHandlers(Handlers& on) {
  on(&DefenceBuffWidgetPresenter::BindWidget, CreateInstance);
}

void DefenceBuffWidgetPresenter::BindWidget(const BindDefenceBuffWidgetCommand& command) {
  // Every bound widget opens the popup, with a new presenter for each tap. The ident comes with
  // the event, so the listener needs nothing from this object.
  command.widgetView->onClick.Add(
      this, [](const std::string& ident) { NewPresenter<BuffPopupWindowPresenter>()->Show(ident); });
  // Widgets in building windows stop here; this presenter refreshes just the one in the side bar.
  if (!command.globalWidget) return;
  _globalWidget = command.widgetView;
  _globalWidget->onTryShow.Add(this, &DefenceBuffWidgetPresenter::RefreshGlobalWidget);
  // A sync or status change may have come before the widget was bound, so it is filled at once.
  RefreshGlobalWidget();
}

void DefenceBuffWidgetPresenter::RefreshGlobalWidget() {
  if (!_globalWidget) return;
  const std::optional<double> timeLeft = _metaManager.GetPriceAmountEffect();
  // An effect that is absent or has run out hides the widget, and so does a side bar that doesn't
  // want it visible.
  if (!timeLeft || *timeLeft <= 0 || !_globalWidget->IsVisible()) return _globalWidget->Hide();
  _globalWidget->Init("", true, *timeLeft);
  _globalWidget->Show();
}

}  // namespace towndefence_gui

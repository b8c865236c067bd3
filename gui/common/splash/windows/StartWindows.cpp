/*
 * Fills the start windows with their texts and leads each choice to the delegate that came with
 * the request. Created connects the buttons, while Initialize stores the data, so a click uses
 * whatever was stored last. Choices that close a window go through CloseWith. The ban and
 * deleted-account windows share StartCountdown: its end closes the first and switches the second
 * to its final state.
 */
#include "gui/common/splash/windows/StartWindows.h"

#include <cmath>

#include "core/commands/time/TimeUtils.h"
#include "core/container/LazyInjection.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Text.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/core/canvas/IUISafeAreaManager.h"
#include "gui/localisation/Texts.h"

namespace gui {

// `action` is a copy, because it may initialize this window again and so overwrite the stored
// delegate while it runs. Hiding comes first, or a window that the action shows again would vanish
// at once.
void StartWindow::CloseWith(Delegate<> action) {
  object().SetActive(false);
  action();
}

// ---- errors

void FatalErrorWindow::Created() {
  _confirmButton->AddClickListener(this, &FatalErrorWindow::Confirm);
  if (_closeButton) _closeButton->AddClickListener(this, &FatalErrorWindow::Confirm);
}

void FatalErrorWindow::Initialize(const std::string& title, const std::string& message,
                                  Delegate<> onConfirm) {
  _title->SetText(title);
  _message->SetText(message);
  _onConfirm = std::move(onConfirm);
  // Raised last, so that a listener that calls Confirm at once reaches the new delegate.
  onShown.Raise(title, message);
}

void FatalErrorWindow::InitializeAsForceUpdate(Delegate<> onConfirm) {
  // Set first, because Initialize raises onShown, and a listener may call Confirm.
  _stays = true;
  Initialize(Localized("gui/window/force_update/title"), Localized("gui/window/force_update/description"),
             std::move(onConfirm));
}

void FatalErrorWindow::Confirm() {
  if (_stays)
    _onConfirm();
  else
    CloseWith(_onConfirm);
}

// ---- countdown

void StartCountdown::Start(double expiredTime) {
  _expiredTime = expiredTime;
  // A time already past gives a length of 0. onOver then comes from the next Frame, not from here.
  _length = _shown = std::max(left(), 0.0);
  _time->SetText(TimeUtils::ToTimeString(_shown, false));
}

double StartCountdown::left() const { return *_expiredTime - std::floor(TheClock().utcNow()); }

// With an expiry of 100 and a start at 90.7, 10 seconds are left. If the clock is set back to
// 50.2, the expiry becomes min(100, 50 + 10) = 60, so 10 seconds are left again.
void StartCountdown::Frame() {
  if (!_expiredTime) return;
  // If the device's clock is set back, the countdown must not become longer than it was at the start.
  _expiredTime = std::min(*_expiredTime, std::floor(TheClock().utcNow()) + _length);
  const double now = std::max(left(), 0.0);
  if (now != std::exchange(_shown, now)) _time->SetText(TimeUtils::ToTimeString(now, false));
  if (now > 0) return;
  // Emptied before the event, so that it is raised once per Start and a listener may call Start
  // again.
  _expiredTime.reset();
  onOver.Raise();
}

void UserBannedWindow::Created() {
  _helpButton->AddClickListener(this, onHelp);
  _banTimer->onOver.Add(this, &UserBannedWindow::ClearAndClose);
}

void UserBannedWindow::Initialize(const SplashScreenUserBannedTrigger& trigger) {
  // A ban without an expiry time is permanent: its timer is hidden and not started.
  const bool hasTimer = trigger.expiredTime.has_value();
  _banTitle->SetText(Localized(hasTimer ? "gui/window/user_banned_window/ban_text/temp"
                                        : "gui/window/user_banned_window/ban_text/permanent"));
  _message->SetText(Localized(hasTimer ? "gui/window/user_banned_window/message/temp"
                                       : "gui/window/user_banned_window/message/permanent"));
  _onClose = trigger.onClose;
  _banTimer->object().SetActive(hasTimer);
  if (hasTimer) _banTimer->Start(*trigger.expiredTime);
}

void DeletedAccountEnterWindow::Created() {
  _cancelDeletingButton->AddClickListener(this, [this] { CloseWith(_trigger.onCancel); });
  _reloginButton->AddClickListener(this, [this] { CloseWith(_trigger.onReconnect); });
  _deleteAccountTimer->onOver.Add(this, &DeletedAccountEnterWindow::SetTimeoutState);
}

void DeletedAccountEnterWindow::Initialize(const SplashScreenDeletedAccountEnterTrigger& trigger) {
  _trigger = trigger;
  _deleteAccountTimer->Start(trigger.expiredTime);
  // Decided here as well, so that an expired request doesn't offer to cancel the deletion until
  // the countdown's first frame.
  ShowState(trigger.expiredTime <= TheClock().utcNow());
}

void DeletedAccountEnterWindow::ShowState(bool isOver) {
  _title->SetText(Localized(isOver ? "gui/window/deleted_account_enter_window/complete"
                                   : "gui/window/deleted_account_enter_window/description"));
  _message->SetText(Localized(isOver ? "gui/window/deleted_account_enter_window/message_timer_complete"
                                     : "gui/window/deleted_account_enter_window/message"));
  _deleteAccountTimer->object().SetActive(!isOver);
  _cancelDeletingButton->object().SetActive(!isOver);
  _reloginButton->object().SetActive(isOver);
}

// ---- permissions and login

void RequestPermissionsWindow::Created() {
  _acceptButton->AddClickListener(this, [this] { CloseWith(_trigger.onAccept); });
  _closeButton->AddClickListener(this, [this] { CloseWith(_trigger.onClose); });
}

void ChooseLoginWindow::Created() {
  _guestButton->AddClickListener(this, [this] { Select(social_sdk::ProviderType::Guest); });
  _googleButton->AddClickListener(this, [this] { Select(social_sdk::ProviderType::Google); });
}

void ChooseLoginWindow::Initialize(bool hasFailed, bool hasAccount,
                                   Delegate<social_sdk::ProviderType> onProviderSelected) {
  // Exactly one of the first two texts is visible. The failure is independent and can appear with
  // either.
  _message->SetActive(!hasAccount);
  _unreachable->SetActive(hasAccount);
  _failure->SetActive(hasFailed);
  _onSelected = std::move(onProviderSelected);
}

void ChooseLoginWindow::Select(social_sdk::ProviderType provider) {
  CloseWith([onSelected = _onSelected, provider] { onSelected(provider); });
}

// ---- help

void HelpWindow::Created() {
  // Saved before the first ChangeScreen, which subtracts from this height and not from the current
  // one. With 120, an indent of 30 gives 90, and a later indent of 50 gives 70, not 40.
  _initialButtonHeight = _helpButton->rectTransform().rect().height;
  _helpButton->AddClickListener(this, onHelpButtonClick);
  if (LazyInjection<IUISafeAreaManager> safeArea; safeArea) {
    safeArea->IndentChange.Add(this, &HelpWindow::ChangeScreen);
    ChangeScreen(safeArea->Indent());
  }
}

void HelpWindow::ChangeScreen(int indentSize) {
  _helpButton->rectTransform().SetHeight(_initialButtonHeight - float(indentSize));
}

}  // namespace gui

/*
 * Carries out the splash screen's commands: it owns the layer with the picture and windows, runs
 * the choice of a login, and blocks the screen while requests are open. Choosing a provider starts
 * a merge, and a coroutine polls the login state until it is settled or the player gives up. A
 * failed login is either remembered in `_hasLoginFailed` or reported at once, depending on whether
 * the picture is already leaving. Requests share one blocker and one cancel button, each with its
 * own coroutine that offers the button after a delay. A reconnect drops the requests and the
 * unfinished login together.
 */
#include "gui/common/splash/SplashScreenPresenter.h"

#include "core/audio/AudioHelper.h"
#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/login/IKinswayConnect.h"
#include "core/loop/IHomeThreadHelper.h"
#include "core/loop/Instructions.h"
#include "core/settings/ILocalUserSettings.h"
#include "core/settings/ISettings.h"
#include "core/start/ISplashScreenHelper.h"
#include "engine/device/Preferences.h"
#include "engine/scene/Templates.h"
#include "external/IHelpshiftBridge.h"
#include "gui/common/splash/BindSplashLockCheckDelegateCommand.h"
#include "gui/common/splash/ScreenBlockerRequest.h"
#include "gui/common/splash/ShownIds.h"
#include "gui/common/splash/SplashCanvasView.h"
#include "gui/common/splash/SplashScreenShowScreenBlockerTrigger.h"
#include "gui/common/splash/WaitingSign.h"
#include "gui/common/splash/windows/ScreenBlockerWindow.h"
#include "gui/common/splash/windows/StartWindows.h"
#include "gui/core/GUITriggers.h"
#include "gui/localisation/Texts.h"
#include "libs/logging/CustomLog.h"

namespace gui {

// The container receives two callbacks, one to show the blocker and one to hide it. Showing goes
// through Open, because the layer itself may be inactive by then.
SplashScreenPresenter::SplashScreenPresenter(IKinswayConnect& kinsway, IHomeThreadHelper& homeThread,
                                             ISettings& settings, ILocalUserSettings& userSettings,
                                             LazyInjection<external::IHelpshiftBridge> helpshift)
    : _kinsway(kinsway),
      _homeThread(homeThread),
      _userSettings(userSettings),
      _helpshift(helpshift),
      _splash(TheTemplates().Copy<SplashCanvasView>(SplashCanvasView::TemplatePath)),
      _cancelableRequestContainer([this] { _splash->Open(_splash->screenBlocker).Show(true); },
                                  [this] { _splash->screenBlocker->Hide(true); }) {
  _splash->object().KeepAcrossScenes();
  // No reference to the waiting sign is kept here.
  TheTemplates().Copy<WaitingSign>(WaitingSign::TemplatePath)->object().KeepAcrossScenes();
  _splash->SetVersion(ShownVersion(settings));
  _splash->helpWindow->onHelpButtonClick.Add(this, &SplashScreenPresenter::OnHelpButtonClick);
  _splash->userBannedWindow->onHelp.Add(this, &SplashScreenPresenter::OnHelpButtonClick);
  _kinsway.OnMergeEnded.Add(this, &SplashScreenPresenter::OnMergeEnded);
}

// After a reconnect, nobody waits for old requests or for an unfinished login any more.
void SplashScreenPresenter::OnReConnect() {
  _cancelableRequestContainer.ClearAllRequests();
  // Without this, WaitForLogin could go on polling and later call an `onReady` from before the
  // reconnect, or open the choice of logins again.
  if (auto login = std::exchange(_login, nullptr)) login->Cancel();
}

void SplashScreenPresenter::BindHandlers(Handlers& on) {
  using Self = SplashScreenPresenter;
  on(&Self::ShowSplashWindow, CreateInstance);
  on(&Self::SetStepDescription, CreateInstance);
  on(&Self::UpdateUserId, CreateInstance);
  on(&Self::ResetUserId, CreateInstance);
  on(&Self::OnBindSplashLockCheckDelegate, CreateInstance);
  on(&Self::ShowError, CreateInstance);
  on(&Self::ShowForceUpdate, CreateInstance);
  on(&Self::ShowUserBanned, CreateInstance);
  on(&Self::ShowDeletedAccount, CreateInstance);
  on(&Self::ShowPermissions, CreateInstance);
  on(&Self::ShowChooseLoginWindow, CreateInstance);
  on(&Self::OfferGuest, CreateInstance);
  on(&Self::ShowSplashScreenBlocker, CreateInstance);
  on(&Self::ShowSplashScreenBlockerOpaque, CreateInstance);
  // Has no CreateInstance, because a black screen that was never shown is no reason to build the
  // splash screen.
  on(&Self::HideSplashScreenBlockerOpaque);
}

// ---- progress of the game's start

void SplashScreenPresenter::ShowSplashWindow(const SplashScreenTrigger& trigger) {
  // Comes before Show, because an instant hide checks at once for open windows. An outdated error
  // would still count there and be logged.
  if (trigger.hideShownWindows) _splash->HideShownWindows();
  _splash->Show(trigger.show, trigger.isInstant, trigger.progress);
  AudioHelper::SetMusic("MainMusic");
  // Tells the player about a failure that OnMergeEnded noted during the start. The exchange clears
  // the note, so the next hide doesn't warn again.
  if (!trigger.show && std::exchange(_hasLoginFailed, false)) WarnThatLoginFailed();
}

void SplashScreenPresenter::SetStepDescription(const SetSplashProgressStepDescription& step) {
  // With a `tryNumber` of 3, the 3 goes into the text; with 0, the text is used as it is.
  _splash->SetStepDescription(step.tryNumber >= 1 ? Localized(step.descriptionKey, step.tryNumber)
                                                  : Localized(step.descriptionKey));
}

void SplashScreenPresenter::UpdateUserId(const UpdateSplashUserIdTrigger& trigger) {
  // An empty id would show the bare prefix "QV", so the old text stays instead.
  if (!trigger.userId.empty()) _splash->SetUserId(ShownUserId(trigger.userId));
}

void SplashScreenPresenter::ResetUserId(const ResetSplashUserIdTrigger&) { _splash->SetUserId(""); }

// Answers by filling in the command. Both functions hold their own reference to the splash layer
// instead of the presenter, and return false when that reference is empty.
void SplashScreenPresenter::OnBindSplashLockCheckDelegate(BindSplashLockCheckDelegateCommand& question) {
  question.getSplashLockedDelegate = [splash = _splash] { return splash && splash->isSplashActive(); };
  question.getSplashGoingToInactive = [splash = _splash] {
    return splash && splash->isSplashGoingToInactive();
  };
}

void SplashScreenPresenter::OnHelpButtonClick() {
  CustomLog::Log("Open helpshift from loading screen");
  _helpshift->ShowContactUs();
}

// ---- windows

void SplashScreenPresenter::ShowError(const SplashScreenErrorTrigger& trigger) {
  CustomLog::LogWarning("Error shown: " + trigger.message);
  // Only the title still needs translating; `type` is its key, and the message is a finished text.
  _splash->Open(_splash->errorWindow).Initialize(Localized(trigger.type), trigger.message, trigger.onConfirm);
}

void SplashScreenPresenter::ShowForceUpdate(const SplashScreenForceUpdateTrigger& trigger) {
  _splash->Open(_splash->forceUpdateWindow).InitializeAsForceUpdate(trigger.onConfirm);
}

void SplashScreenPresenter::ShowUserBanned(const SplashScreenUserBannedTrigger& trigger) {
  _splash->Open(_splash->userBannedWindow).Initialize(trigger);
}

void SplashScreenPresenter::ShowDeletedAccount(const SplashScreenDeletedAccountEnterTrigger& trigger) {
  CustomLog::LogWarning("The player has asked for his account to be deleted, and can cancel that now");
  _splash->Open(_splash->deletedAccountEnterWindow).Initialize(trigger);
}

void SplashScreenPresenter::ShowPermissions(const SplashScreenRequestPermissionsTrigger& trigger) {
  _splash->Open(_splash->permissionsWindow).Initialize(trigger);
}

// ---- the choice of a login

void SplashScreenPresenter::ShowChooseLoginWindow(const ShowChooseLoginTrigger& trigger) {
  // Passing on the failure also clears it, so hiding the splash picture later doesn't report the
  // same one twice. `onReady` is copied, because the choice comes after this command has ended.
  _splash->Open(_splash->chooseLoginWindow)
      .Initialize(std::exchange(_hasLoginFailed, false), false,
                  {this, [this, onReady = trigger.onReady](social_sdk::ProviderType provider) {
                     LogInWith(provider, onReady);
                   }});
}

// Unlike ShowChooseLoginWindow, this stores no provider and starts no merge.
void SplashScreenPresenter::OfferGuest(const OfferGuestTrigger& trigger) {
  _splash->Open(_splash->chooseLoginWindow)
      .Initialize(true, true, [trigger](social_sdk::ProviderType provider) {
        if (provider == social_sdk::ProviderType::Guest)
          trigger.onPlayAsGuest();
        else
          trigger.onRetry();
      });
}

// The provider must be stored before Merge, which depends on it. A guest is ready at once, while
// other providers have to wait for the login.
void SplashScreenPresenter::LogInWith(social_sdk::ProviderType provider, const Delegate<>& onReady) {
  _userSettings.socialProvider.SetValue(int32_t(provider));
  if (provider == social_sdk::ProviderType::Guest) {
    _kinsway.SaveLoginAsGuest();
    _userSettings.socialProvider.Save();
    engine::ThePreferences().Save();  // a crash would otherwise lose the player's choice
    onReady();
  } else {
    _kinsway.Merge();
    auto wait = std::make_shared<DefaultCancellable>();
    _login = _homeThread.ExecuteCoroutine(WaitForLogin(onReady, wait));
    // `wait` links the blocker and the coroutine: the cancel button ends the polling, and the end
    // of the polling removes the blocker. If the coroutine has already cancelled it, no blocker
    // appears.
    ShowSplashScreenBlocker({.cancelHandler = wait});
  }
}

// If the login fails, the player must choose again. He may already have a shop with this login, so the game
// must not start a new shop without asking him.
Routine SplashScreenPresenter::WaitForLogin(Delegate<> onReady, std::shared_ptr<ICancellableRequest> wait) {
  auto isOpen = [this] { return _kinsway.platformLoginState() == PlatformLoginState::WaitForLogin; };
  while (isOpen() && !wait->canceled()) co_yield WaitSeconds(1);
  // Needed after a normal end too, since this takes the blocker away before a window opens or the
  // game goes on.
  wait->Cancel();
  // A state that is still open means that the player gave up, which counts as a failure. For
  // example, he taps the button after 12 seconds; the loop notices within about a second, and the
  // choice of logins opens again.
  if (isOpen() || _kinsway.platformLoginState() == PlatformLoginState::LoginFailed) {
    _kinsway.SaveLoginAsGuest();
    _userSettings.socialProvider.SetValue(-1);
    // With a `socialProvider` of -1, Merge only sets NoLoginFound. So the game asks again if it reconnects
    // before the player has chosen a login.
    _kinsway.Merge();
    ShowChooseLoginWindow({.onReady = onReady});
  } else {
    onReady();
  }
}

// If the login fails, the player goes on as a guest. At the start this may lead him to another shop than the
// last time, the one of the device's guest, so he must be told why.
void SplashScreenPresenter::OnMergeEnded(bool merged) {
  if (merged) return;
  // During the start the failure is only noted. The next choice of logins shows it, or else the
  // warning follows when the picture is hidden.
  if (!_splash->isSplashGoingToInactive()) return void(_hasLoginFailed = true);
  _kinsway.SaveLoginAsGuest();
  WarnThatLoginFailed();
}

void SplashScreenPresenter::WarnThatLoginFailed() {
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(
      ShowWarningTrigger{.code = Localized("error/login_failed/description")});
}

// ---- blocking the screen

void SplashScreenPresenter::ShowSplashScreenBlocker(const SplashScreenShowScreenBlockerTrigger& trigger) {
  if (trigger.cancelHandler->canceled()) return;  // otherwise nothing would hide the blocker again
  // Must come before the coroutine, which takes a request missing from the container as ended.
  _cancelableRequestContainer.RegisterNewRequest(trigger.cancelHandler);
  // The type of the request alone decides the delay: 3 seconds for a ButtonCancellableRequest, 10
  // for others.
  const bool isOptional =
      std::dynamic_pointer_cast<ButtonCancellableRequest>(trigger.cancelHandler) != nullptr;
  _homeThread.ExecuteCoroutine(OfferToGiveUp(trigger.cancelHandler, isOptional ? 3 : 10));
}

// After `seconds`, shows a button to stop waiting. The server may still carry out the request later.
Routine SplashScreenPresenter::OfferToGiveUp(std::shared_ptr<ICancellableRequest> request, float seconds) {
  // False after the request has ended, and after a reconnect.
  auto isOpen = [&] { return _cancelableRequestContainer.Has(*request); };
  co_yield WaitGameSeconds(seconds);
  // A request that ends after 4 of its 10 seconds never brings up the button.
  if (!isOpen()) co_return;
  ButtonContainerView& button = *_splash->screenBlocker->buttonContainer;
  button.SetVisible(true);
  // Requests whose delay is over all listen to the same button, so one tap cancels them together.
  // The check covers a tap between the end of a request and the next frame.
  Subscription click = button.onClick.Add([&] {
    if (isOpen()) request->Cancel();
  });
  while (isOpen()) co_yield NextFrame;
  // Must come before the check below, or this handler would count as another request. Say two
  // requests start at 0 and 5 seconds, each with a delay of 10. If the first ends at 12, the
  // button disappears and returns at 15; if it ends at 16, the second keeps it visible.
  click.End();
  // The button stays visible if another request uses it.
  if (button.onClick.empty()) button.SetVisible(false);
}

void SplashScreenPresenter::ShowSplashScreenBlockerOpaque(
    const SplashScreenShowScreenBlockerOpaqueTrigger& trigger) {
  _splash->Open(_splash->screenBlockerOpaque).Show(trigger.withAnimation);
}

void SplashScreenPresenter::HideSplashScreenBlockerOpaque(
    const SplashScreenHideScreenBlockerOpaqueTrigger& trigger) {
  // Doesn't switch the layer off itself; the view does that in LateFrame once nothing is active.
  _splash->screenBlockerOpaque->Hide(trigger.withAnimation);
}

}  // namespace gui

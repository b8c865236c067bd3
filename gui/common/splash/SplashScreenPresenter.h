/*
 * Joins the start of the game to the windows that show it. Private methods that take a trigger or
 * command each answer one request, and the login methods lead from the choice of a provider to a
 * coroutine that waits for the result. Between commands the presenter keeps the splash view, the
 * login in progress, the failure still to be told and the cancelable requests.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/container/LazyInjection.h"
#include "core/requests/CancelableRequestContainer.h"
#include "gui/common/splash/SplashScreenCommands.h"
#include "libs/base/Routine.h"
#include "social_sdk/ProviderType.h"

namespace core {
class ICoroutineState;
class IHomeThreadHelper;
class IKinswayConnect;
class ILocalUserSettings;
class ISettings;
struct SplashScreenTrigger;
}  // namespace core
namespace external {
class IHelpshiftBridge;
}

namespace gui {

class SplashCanvasView;
struct BindSplashLockCheckDelegateCommand;
struct SplashScreenShowScreenBlockerTrigger;

// Creates the splash screen, and carries out all commands that are sent to it.
class SplashScreenPresenter final : public BaseRKCommandSubscriber {
 public:
  // No field holds `settings`, unlike the other arguments.
  SplashScreenPresenter(IKinswayConnect& kinsway, IHomeThreadHelper& homeThread, ISettings& settings,
                        ILocalUserSettings& userSettings,
                        LazyInjection<external::IHelpshiftBridge> helpshift);
  // Static, so it can run before a presenter exists.
  static void BindHandlers(Handlers& on);
  void OnReConnect() override;

 private:
  void ShowSplashWindow(const SplashScreenTrigger& trigger);
  void SetStepDescription(const SetSplashProgressStepDescription& step);
  void UpdateUserId(const UpdateSplashUserIdTrigger& trigger);
  void ResetUserId(const ResetSplashUserIdTrigger&);
  // The reference isn't const, so the method can write its answer into the command.
  void OnBindSplashLockCheckDelegate(BindSplashLockCheckDelegateCommand& question);
  void OnHelpButtonClick();

  void ShowError(const SplashScreenErrorTrigger& trigger);
  void ShowForceUpdate(const SplashScreenForceUpdateTrigger& trigger);
  void ShowUserBanned(const SplashScreenUserBannedTrigger& trigger);
  void ShowDeletedAccount(const SplashScreenDeletedAccountEnterTrigger& trigger);
  void ShowPermissions(const SplashScreenRequestPermissionsTrigger& trigger);

  void ShowChooseLoginWindow(const ShowChooseLoginTrigger& trigger);
  void OfferGuest(const OfferGuestTrigger& trigger);
  void LogInWith(social_sdk::ProviderType provider, const Delegate<>& onReady);
  // Both parameters are passed by value: a coroutine keeps such copies while it is suspended,
  // whereas a reference could dangle once the caller returns.
  Routine WaitForLogin(Delegate<> onReady, std::shared_ptr<ICancellableRequest> wait);
  void OnMergeEnded(bool merged);
  static void WarnThatLoginFailed();

  // No hide method pairs with this one, unlike the opaque blocker: its end comes through the
  // trigger's `cancelHandler`.
  void ShowSplashScreenBlocker(const SplashScreenShowScreenBlockerTrigger& trigger);
  Routine OfferToGiveUp(std::shared_ptr<ICancellableRequest> request, float seconds);
  void ShowSplashScreenBlockerOpaque(const SplashScreenShowScreenBlockerOpaqueTrigger& trigger);
  void HideSplashScreenBlockerOpaque(const SplashScreenHideScreenBlockerOpaqueTrigger& trigger);

  // Held by reference, so these services must outlive the presenter.
  IKinswayConnect& _kinsway;
  IHomeThreadHelper& _homeThread;
  ILocalUserSettings& _userSettings;
  LazyInjection<external::IHelpshiftBridge> _helpshift;

  Ref<SplashCanvasView> _splash;
  std::shared_ptr<ICoroutineState> _login;  // runs WaitForLogin
  bool _hasLoginFailed = false;             // at the start; the player hasn't been told yet
  CancelableRequestContainer _cancelableRequestContainer;
};

}  // namespace gui

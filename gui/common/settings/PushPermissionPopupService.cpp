/*
 * Decides whether the push permission popup may be shown, and holds its presenter while it's open.
 * TryShowPermission runs its checks in order and stops at the first that fails. The presenter then
 * reports back through two events: an answer saves the flag that prevents later popups, and
 * closing releases the presenter and notifies the listeners of this service.
 */
#include "gui/common/settings/PushPermissionPopupService.h"

#include "core/commands/Handlers.h"
#include "core/native/INativeBindingsBridge.h"
#include "core/settings/ILocalUserSettings.h"
#include "game/ads/IMobileNotificationsManager.h"
#include "game/player/IFeatureManager.h"
#include "gui/common/settings/PushPermissionPopup.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace gui {

void PushPermissionPopupService::BindHandlers(Handlers& on) {
  on(&PushPermissionPopupService::ShowAskPermissionUI, CreateInIoC<IPushPermissionPopupService>);
}

bool PushPermissionPopupService::TryShowPermission() {
  auto refuse = [](const std::string& reason) {
    CustomLog::Log(reason);
    return false;
  };
  if (!_features.IsFeatureUnlockedForceImmediateCheck(FeatureType::push_notification))
    return refuse(Format("feature: {0} not already unlocked", FeatureType::push_notification));
  if (_popup) return refuse("window already showing");
  if (_showOnlyOnceForUser && _localSettings.pushPermissionShowFlag.value() == 1)
    return refuse("Push permission already shown for this user - skipping");
  // Comes last because it does more than check: if the permission is granted, it also sends a
  // request to the notifications manager.
  if (!CheckPermissionStatus()) return refuse("cant show permission ui");

  _popup = NewPresenter<PushPermissionPopupPresenter>();
  _popup->OnCompleteUserInteraction.Add(this, &PushPermissionPopupService::MarkAlreadyShown);
  _popup->OnWindowClosed.Add(this, &PushPermissionPopupService::OnClosed);
  _popup->Show();
  return true;
}

bool PushPermissionPopupService::CheckPermissionStatus() {
  const NativeNotificationPermissionState state = _nativeBindings.HasNotificationsPermission();
  // Every state except Granted allows the popup, Unknown included.
  if (state != NativeNotificationPermissionState::Granted) return true;
  CustomLog::Log("[PushPermission] try silent enable notifications");
  _notifications.TryRequestPushPermissions();
  CustomLog::LogWarning(Format("can not show permission ui for android since status: {0}", state));
  return false;
}

void PushPermissionPopupService::MarkAlreadyShown() {
  _localSettings.pushPermissionShowFlag.SetValue(1);
  _localSettings.pushPermissionShowFlag.Save();
}

void PushPermissionPopupService::OnClosed() {
  // Cleared before the event, so that a listener can call TryShowPermission again without being
  // refused by the _popup check.
  _popup = {};
  onWindowClosed.Shoot();
}

}  // namespace gui

/*
 * Declares the service behind both ShowPushPermissionTrigger and IPushPermissionPopupService, so
 * that a command and a direct call go through the same checks.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "gui/common/settings/IPushPermissionPopupService.h"

namespace ads {
class IMobileNotificationsManager;
}
namespace core {
class ILocalUserSettings;
class INativeBindingsBridge;
}  // namespace core
namespace player {
class IFeatureManager;
}

namespace gui {

class PushPermissionPopupPresenter;

class PushPermissionPopupService final : public IPushPermissionPopupService, public BaseRKCommandSubscriber {
 public:
  PushPermissionPopupService(ILocalUserSettings& localSettings, INativeBindingsBridge& nativeBindings,
                             player::IFeatureManager& features,
                             ads::IMobileNotificationsManager& notifications)
      : _localSettings(localSettings),
        _nativeBindings(nativeBindings),
        _features(features),
        _notifications(notifications) {}
  static void BindHandlers(Handlers& on);

  bool TryShowPermission() override;
  void DisableShowOnlyOnceForUser() override { _showOnlyOnceForUser = false; }

 private:
  void ShowAskPermissionUI(const ShowPushPermissionTrigger&) { TryShowPermission(); }
  // True means that the popup may be shown, not that the permission is granted.
  bool CheckPermissionStatus();
  void MarkAlreadyShown();
  void OnClosed();

  ILocalUserSettings& _localSettings;
  INativeBindingsBridge& _nativeBindings;
  player::IFeatureManager& _features;
  ads::IMobileNotificationsManager& _notifications;

  // Set from TryShowPermission until OnClosed; while it's set, a second popup is refused.
  Ref<PushPermissionPopupPresenter> _popup;
  // Not saved, unlike the flag in _localSettings: a new service starts with true again.
  bool _showOnlyOnceForUser = true;
};

}  // namespace gui

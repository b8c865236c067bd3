#pragma once

#include <optional>

#include "core/loop/ITickTackManager.h"
#include "core/settings/IPushPermissionStatusService.h"

namespace core {

class IApplicationStatusService;

class PushPermissionStatusService final : public IPushPermissionStatusService,
                                          public ITicktackable,
                                          public Tracked {
 public:
  PushPermissionStatusService(INativeBindingsBridge& nativeBindings, ITickTackManager& ticks,
                              IApplicationStatusService& applicationStatus);

  NativeNotificationPermissionState status() const override;
  void TickTack() override;

 private:
  void OnApplicationFocus(bool hasFocus);
  void StopObserveChangingPermissionStatus();

  INativeBindingsBridge& _nativeBindings;
  std::optional<NativeNotificationPermissionState> _lastStatus;  // the status when the player left the game
  // After the player's return, the status is checked for some frames, because the device reports changes
  // late.
  bool _observeChangingPermissionStatus = false;
  int _observeFramesCount = 0;
};

}  // namespace core

#pragma once

#include <memory>

#include "core/native/INativeBindingsBridge.h"

namespace core {

// The device's functions for permissions. This base class is for desktops, which have no such settings:
// everything is allowed, and there is nothing to open.
class NativeBindings {
 public:
  virtual ~NativeBindings() = default;
  virtual bool HasNotificationsPermission() { return true; }
  virtual bool CanScheduleExactAlarms() { return true; }
  virtual void OpenAppSystemSettings() {}
  virtual void OpenNotificationsExactAlarmsPermissionSettings() {}
};

// Calls the functions of NativeBindings. If one fails, logs the error and returns Unknown or false.
class NativeBindingsAndroidBridge {
 public:
  explicit NativeBindingsAndroidBridge(std::unique_ptr<NativeBindings> bindings)
      : _bindings(std::move(bindings)) {}
  NativeNotificationPermissionState HasNotificationsPermission();
  bool CanScheduleExactAlarms();
  void OpenAppSystemSettings();
  void OpenNotificationsExactAlarmsPermissionSettings();

 private:
  std::unique_ptr<NativeBindings> _bindings;
};

class NativeBindingsBridge final : public INativeBindingsBridge {
 public:
  explicit NativeBindingsBridge(std::unique_ptr<NativeBindings> bindings = std::make_unique<NativeBindings>())
      : _platformSpecificBridge(std::move(bindings)) {}
  NativeNotificationPermissionState HasNotificationsPermission() override;
  void OpenAppSystemSettings() override;
  NativeBindingsAndroidBridge* Android() override { return &_platformSpecificBridge; }

 private:
  NativeBindingsAndroidBridge _platformSpecificBridge;
};

}  // namespace core

/*
 * Tells the container which classes implement the interfaces for settings, native bindings and
 * notification permission.
 */
#include "core/settings/GameSettingsServiceInitializer.h"

#include "core/native/NativeBindingsBridge.h"
#include "core/settings/GameSettings.h"
#include "core/settings/GameSettingsManager.h"
#include "core/settings/PushPermissionStatusService.h"

namespace core {

void GameSettingsServiceInitializer::RegisterServices(IIoC& ioc) {
  ioc.Register<IGameSettings, GameSettings>();
  ioc.Register<IGameSettingsManager, GameSettingsManager>();
  // Registered with a function that creates the object, whereas the other registrations name just
  // the class.
  ioc.Register<INativeBindingsBridge>([] { return std::make_shared<NativeBindingsBridge>(); });
  ioc.Register<IPushPermissionStatusService, PushPermissionStatusService>();
}

}  // namespace core

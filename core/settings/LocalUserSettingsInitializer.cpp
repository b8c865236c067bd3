/*
 * Binds ILocalUserSettings to its implementation, so that other code can depend on the interface
 * alone.
 */
#include "core/settings/LocalUserSettingsInitializer.h"

#include "core/container/IIoC.h"
#include "core/settings/LocalUserSettings.h"

namespace core {

void LocalUserSettingsInitializer::RegisterServices(IIoC& ioc) {
  ioc.Register<ILocalUserSettings, LocalUserSettings>();
}

}  // namespace core

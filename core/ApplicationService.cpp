/*
 * Binds two interfaces of the application to their classes, so that other code can ask the
 * container for the interface alone.
 */
#include "core/ApplicationService.h"

#include "core/ApplicationHoldService.h"
#include "core/ApplicationStatusService.h"
#include "core/IIoC.h"

namespace core {

void ApplicationService::RegisterServices(IIoC& ioc) {
  ioc.Register<IApplicationStatusService, ApplicationStatusService>();
  ioc.Register<IApplicationHoldService, ApplicationHoldService>();
}

}  // namespace core

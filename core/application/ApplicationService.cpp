/*
 * Binds the pause and hold interfaces to their implementations; both are needed, because
 * ApplicationHoldService takes an IApplicationStatusService in its constructor.
 */
#include "core/application/ApplicationService.h"

#include "core/application/ApplicationHoldService.h"
#include "core/application/ApplicationStatusService.h"
#include "core/container/IIoC.h"

namespace core {

void ApplicationService::RegisterServices(IIoC& ioc) {
  ioc.Register<IApplicationStatusService, ApplicationStatusService>();
  ioc.Register<IApplicationHoldService, ApplicationHoldService>();
}

}  // namespace core

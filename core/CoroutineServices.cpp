/*
 * Binds the helper for the home thread and the caller of per-frame objects to their interfaces.
 */
#include "core/CoroutineServices.h"

#include "core/HomeThread.h"
#include "core/IIoC.h"
#include "core/TickTackManager.h"

namespace core {

void CoroutineServices::RegisterServices(IIoC& ioc) {
  ioc.Register<IHomeThreadHelper, HomeThread>();
  ioc.Register<ITickTackManager, TickTackManager>();
}

}  // namespace core

/*
 * Binds the main loop and the tick manager to their interfaces, so that services depend only on
 * these.
 */
#include "core/loop/CoroutineServices.h"

#include "core/container/IIoC.h"
#include "core/loop/HomeThread.h"
#include "core/loop/TickTackManager.h"

namespace core {

void CoroutineServices::RegisterServices(IIoC& ioc) {
  ioc.Register<IHomeThreadHelper, HomeThread>();
  ioc.Register<ITickTackManager, TickTackManager>();
}

}  // namespace core

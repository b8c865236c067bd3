#pragma once

#include "core/container/IIoC.h"
#include "libs/base/CatchAndLog.h"

namespace core {

// Calls a function of a service, if the service exists. Errors are logged and don't affect the caller.
//
//   Tell(_ioc, &chat::IChatManager::StartChat);
template <class Service, class Result, class... Params, class... Args>
void Tell(IIoC& ioc, Result (Service::*operation)(Params...), const Args&... args) {
  CatchAndLog("a service at the start", [&] {
    if (Ref<Service> service = ioc.TryGetClass<Service>()) (*service.*operation)(args...);
  });
}

}  // namespace core

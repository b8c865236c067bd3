#include "core/input/InputServices.h"

#include "core/container/IIoC.h"
#include "core/input/FPSTargetingSystem.h"
#include "core/input/InputSystemCustomUserActionsCache.h"
#include "core/input/InputSystemLastActionsCache.h"

namespace core {

void InputSystemLastActionsCacheServiceInitializer::RegisterServices(IIoC& ioc) {
  ioc.Register<InputSystemLastActionsCache, InputSystemLastActionsCache>();
  ioc.Register<IInputSystemCustomUserActionsCache, InputSystemCustomUserActionsCache>();
}

void FPSTargetingSystemServiceInitializer::RegisterServices(IIoC& ioc) {
  ioc.Register<FPSTargetingSystem, FPSTargetingSystem>();
}

}  // namespace core

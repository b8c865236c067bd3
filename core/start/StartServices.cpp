#include "core/start/StartServices.h"

#include "core/IIoC.h"
#include "core/start/SplashScreen.h"

namespace core {

void StartServices::RegisterServices(IIoC& ioc) { ioc.Register<ISplashScreenHelper, SplashScreen>(); }

}  // namespace core

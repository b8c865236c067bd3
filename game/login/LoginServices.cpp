/*
 * Binds the interface IKinswayConnect to the class KinswayConnect in the container, so that
 * callers need to know only the interface.
 */
#include "game/login/LoginServices.h"

#include "core/application/IApplicationHoldService.h"
#include "core/container/IIoC.h"
#include "core/platform/IGDPRService.h"
#include "core/settings/ILocalUserSettings.h"
#include "core/settings/ISettings.h"
#include "core/statistics/IBrambleStatService.h"
#include "game/login/KinswayConnect.h"

namespace login {

void LoginServices::RegisterServices(IIoC& ioc) { ioc.Register<IKinswayConnect, KinswayConnect>(); }

}  // namespace login

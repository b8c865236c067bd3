/*
 * Binds the interfaces needed at the start of the game to their classes in the container. Some
 * classes are registered under their own names, because their users ask for them directly.
 */
#include "core/start/StartServices.h"

#include "core/container/IIoC.h"
#include "core/login/IKinswayConnect.h"
#include "core/platform/GDPRService.h"
#include "core/settings/Settings.h"
#include "core/start/FeatureStarter.h"
#include "core/start/GameConnection.h"
#include "core/start/GameController.h"
#include "core/start/GameStateReporter.h"
#include "core/start/ResyncService.h"
#include "core/start/ThirdPartyServices.h"

namespace core {

void StartServices::RegisterServices(IIoC& ioc) {
  ioc.Register<ISettings, Settings>();
  // These narrower interfaces lead to ISettings instead of having classes of their own.
  ioc.RegisterAs<IStatSettings, ISettings>();
  ioc.RegisterAs<IFileHostSettings, ISettings>();
  ioc.RegisterAs<ILogSettings, ISettings>();
  ioc.Register<IServerConfig, ServerConfig>();

  // IKinswayConnect itself is not registered in this method, so this alias depends on a
  // registration made elsewhere.
  ioc.RegisterAs<IStatAccount, IKinswayConnect>();

  ioc.Register<IGDPRService, GDPRService>();
  ioc.Register<IResyncService, ResyncService>();
  ioc.Register<IGameController, GameController>();
  ioc.Register<GameConnection, GameConnection>();
  ioc.Register<GameStateReporter, GameStateReporter>();
  ioc.Register<FeatureStarter, FeatureStarter>();
  ioc.Register<ThirdPartyServices, ThirdPartyServices>();
}

}  // namespace core

#include "core/start/StartServices.h"

#include "core/container/IIoC.h"
#include "core/login/IKinswayConnect.h"
#include "core/platform/GDPRService.h"
#include "core/settings/Settings.h"
#include "core/start/GameConnection.h"
#include "core/start/GameController.h"
#include "core/start/GameFeatures.h"
#include "core/start/GameStates.h"
#include "core/start/OutsideServices.h"
#include "core/start/ResyncService.h"

namespace core {

void StartServices::RegisterServices(IIoC& ioc) {
  ioc.Register<ISettings, Settings>();
  ioc.RegisterAs<IStatSettings, ISettings>();
  ioc.RegisterAs<IFileHostSettings, ISettings>();
  ioc.RegisterAs<ILogSettings, ISettings>();
  ioc.Register<IServerConfig, ServerConfig>();

  ioc.RegisterAs<IStatAccount, IKinswayConnect>();

  ioc.Register<IGDPRService, GDPRService>();
  ioc.Register<IResyncService, ResyncService>();
  ioc.Register<IGameController, GameController>();
  ioc.Register<GameConnection, GameConnection>();
  ioc.Register<GameStates, GameStates>();
  ioc.Register<GameFeatures, GameFeatures>();
  ioc.Register<OutsideServices, OutsideServices>();
}

}  // namespace core

/*
 * Makes ShellGameManager the implementation behind IShellGameManager in the container, and lists
 * the same pair among the command subscribers.
 */
#include "game/shell/ShellGameServices.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/SubscriberList.h"
#include "core/container/Injection.h"
#include "game/customers/interactions/IArcadeManager.h"
#include "game/data/games/IShellGameLibrary.h"
#include "game/economy/prices/IPriceService.h"
#include "game/economy/rewards/IRewardService.h"
#include "game/player/resources/IResourceService.h"
#include "game/shell/ShellGameManager.h"

namespace shell {

void ShellGameServices::RegisterServices(core::IIoC& ioc) {
  ioc.Register<IShellGameManager, ShellGameManager>();
}

// Names the same interface and class as RegisterServices, so a replacement for the manager must be
// entered in both places.
void RegisterShellGameSubscribers(commands::SubscriberList& list) {
  list.AtStart<IShellGameManager, ShellGameManager>();
}

}  // namespace shell

/*
 * Ties the siege and Tavrek interfaces to their classes in the container, and puts the meta
 * manager on the list of command subscribers for the start.
 */
#include "game/towndefence/TownDefenceServices.h"

#include "core/commands/SubscriberList.h"
#include "core/container/IIoC.h"
#include "core/scenes/ISceneController.h"
#include "game/towndefence/TownDefenceMetaManager.h"
#include "game/towndefence/city/TavrekViewService.h"

namespace towndefence {

void TownDefenceServices::RegisterServices(core::IIoC& ioc) {
  ioc.Register<ITownDefenceMetaManager, TownDefenceMetaManager>();
  ioc.Register<ITavrekViewService, TavrekViewService>();
}

void RegisterTownDefenceSubscribers(commands::SubscriberList& list) {
  list.AtStart<ITownDefenceMetaManager, TownDefenceMetaManager>();
}

}  // namespace towndefence

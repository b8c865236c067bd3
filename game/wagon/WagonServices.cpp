/*
 * Enters the wagon game's classes in three registries: the service container, the command
 * subscribers and the scene components. The functions keep no state and only fill the object that
 * they are given. The facade is entered twice under the same interface, once as a service and once
 * as a subscriber, so a change of its class must be made in both places.
 */
#include "game/wagon/WagonServices.h"

#include "core/commands/Handlers.h"
#include "core/commands/SubscriberList.h"
#include "core/container/IIoC.h"
#include "engine/scene/ComponentList.h"
#include "game/wagon/IWagonGameFacade.h"
#include "game/wagon/customers/WagonCustomerPoint.h"
#include "game/wagon/customers/WagonCustomerView.h"
#include "game/wagon/furniture/WagonFurnitureViews.h"
#include "game/wagon/furniture/WagonProductView.h"
#include "game/wagon/player/SceneIndicatorsSystem.h"
#include "game/wagon/player/WagonPlayerView.h"
#include "game/wagon/session/WagonGameDebugModule.h"
#include "game/wagon/session/WagonGameFacade.h"
#include "game/wagon/session/WagonGameMainModule.h"
#include "game/wagon/session/WagonGameStartEventModule.h"
#include "game/wagon/simulation/WagonGridSystem.h"
#include "game/wagon/simulation/WagonSceneSettings.h"

namespace wagon {

void WagonServices::RegisterServices(IIoC& ioc) { ioc.Register<IWagonGameFacade, WagonGameFacade>(); }

void RegisterWagonSubscribers(SubscriberList& list) {
  // The facade subscribes at the start, while the three modules are registered on demand.
  list.AtStart<IWagonGameFacade, WagonGameFacade>();
  list.OnDemand<WagonGameMainModule>();
  list.OnDemand<WagonGameStartEventModule>();
  list.OnDemand<WagonGameDebugModule>();
}

// Passes types, not objects, which is why the headers of the views are included above.
void RegisterWagonComponents(ComponentList& list) {
  list.Add<WagonSceneSettings, WagonGridView, WagonSceneIndicator, WagonEntityView>();
  list.Add<WagonInteractiveObjectClickService, WagonInteractiveObjectView, WagonPlayerInteractionPoints>();
  list.Add<WagonFurnitureView, WagonDispenserView, WagonWorkbenchView, WagonShelfView, WagonTrashBinView>();
  list.Add<WagonProductView, WagonProductAnimationPlayer>();
  list.Add<WagonPlayerView, WagonCustomerView, WagonCustomerPointView, WagonCustomerDespawnPointView>();
}

}  // namespace wagon

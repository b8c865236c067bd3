/*
 * Wires the customer module into the game: which class stands behind a service type, which
 * services subscribe to commands, and which scene components it adds. The subscriber list names
 * classes that RegisterServices also registers, so replacing one of them means a change in both
 * functions. The components are kept apart from the container and go into a list of their own.
 */
#include "game/customers/CustomerServices.h"

#include "core/commands/SubscriberList.h"
#include "engine/scene/ComponentList.h"
#include "game/customers/CustomerManager.h"
#include "game/customers/bubbles/CustomersTransactionBubbles.h"
#include "game/customers/deals/CustomerCounterLimitService.h"
#include "game/customers/interactions/ArcadeManager.h"
#include "game/customers/interactions/ShopCustomInteractionService.h"
#include "game/customers/looks/CustomerEmotionHelper.h"
#include "game/customers/looks/GearService.h"
#include "game/customers/looks/UserPersistentCustomerDataStorage.h"
#include "game/customers/services/ChooseItemService.h"
#include "game/customers/services/CustomersDialogService.h"
#include "game/customers/services/CustomersHideService.h"
#include "game/customers/spawn/CustomerSpawnManager.h"
#include "game/customers/spawn/CustomerSpawnService.h"
#include "game/customers/view/CustomerView.h"
#include "game/customers/view/CustomerViewSystem.h"
#include "game/customers/view/SkinCombineTest.h"
#include "game/customers/walking/CustomerMapItemPathProvider.h"
#include "game/customers/walking/ShopItemsActiveAreaInfoProvider.h"

namespace customers {

// The first type is the one the service is registered under, the second the class behind it. Where
// both are the same, the service is known by its own class.
void CustomerServices::RegisterServices(IIoC& ioc) {
  ioc.Register<ICustomerManager, CustomerManager>();
  ioc.Register<CustomerSpawnService, CustomerSpawnService>();
  ioc.Register<IChooseItemService, ChooseItemService>();

  ioc.Register<IGearService, GearService>();
  ioc.Register<UserPersistentCustomerDataStorage, UserPersistentCustomerDataStorage>();
  ioc.Register<ICustomerEmotionHelper, CustomerEmotionHelper>();

  ioc.Register<ICustomerCounterLimitService, CustomerCounterLimitService>();
  ioc.Register<CustomersTransactionBubbles, CustomersTransactionBubbles>();

  ioc.Register<ICustomerViewSystem, CustomerViewSystem>();
  ioc.Register<IShopItemsInfoProvider, ShopItemsActiveAreaInfoProvider>();
  ioc.Register<ICustomerMapItemPathProvider, CustomerMapItemPathProvider>();
  ioc.Register<ICustomersDialogService, CustomersDialogService>();
  ioc.Register<ICustomersHideService, CustomersHideService>();

  ioc.Register<IArcadeManager, ArcadeManager>();
  ioc.Register<ShopCustomInteractionService, ShopCustomInteractionService>();
}

// CustomersTransactionBubbles and CustomerCounterLimitService are absent here: they attach to the
// dispatcher in their constructors, so they hear nothing until they have been created.
void RegisterCustomerSubscribers(commands::SubscriberList& list) {
  list.AtStart<ICustomerManager, CustomerManager>();
  list.AtStart<CustomerSpawnService, CustomerSpawnService>();
  list.AtStart<IArcadeManager, ArcadeManager>();
  list.AtStart<ShopCustomInteractionService, ShopCustomInteractionService>();
  // Listed by its class alone, although it is registered above under ICustomerViewSystem.
  list.OnDemand<CustomerViewSystem>();
}

void RegisterCustomerComponents(ComponentList& list) {
  // CustomerSpawnPoint has no include of its own and comes in through one of the headers above.
  list.Add<CustomerView, CustomerSpawnManager, CustomerSpawnPoint, SkinCombineTest>();
}

}  // namespace customers

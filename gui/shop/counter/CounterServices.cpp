/*
 * Registers the counter's services with the container, and its windows and views with the engine's
 * component list.
 */
#include "gui/shop/counter/CounterServices.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "engine/scene/ComponentList.h"
#include "game/data/craft/IBlueprintTalentIndicatorLibrary.h"
#include "game/player/rating/IRateService.h"
#include "gui/shop/counter/CounterPresenter.h"
#include "gui/shop/counter/CustomerOfferPresenter.h"
#include "gui/shop/counter/CustomerTalentsIndicatorsHelper.h"
#include "gui/shop/counter/DealStreak.h"

namespace shop_gui {

void CounterServices::RegisterServices(IIoC& ioc) {
  // Successive presenters must get the same instance, as the loaded window and the onTaken event
  // that passes it on live in it.
  ioc.Register<CustomerCounterInteractionWindowReuseContainer,
               CustomerCounterInteractionWindowReuseContainer>();
  ioc.Register<CustomerTalentsIndicatorsHelper, CustomerTalentsIndicatorsHelper>();
  // Must outlast a single deal, because each deal has its own presenter and the streak runs on
  // between them.
  ioc.Register<DealStreak, DealStreak>();
}

void RegisterCounterComponents(ComponentList& list) {
  list.Add<CustomerCounterInteractionWindow, CustomerInteractionWindowBottomContainer,
           TransactionButtonView>();
  list.Add<CustomerOfferWindow, CustomerOfferItemView>();
}

}  // namespace shop_gui

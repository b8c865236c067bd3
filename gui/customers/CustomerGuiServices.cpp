/*
 * Binds the customer screens to their interface in the container and lists the bubble widgets as
 * components, so that both can be created by type.
 */
#include "gui/customers/CustomerGuiServices.h"

#include "engine/scene/ComponentList.h"
#include "gui/customers/CustomerScreens.h"
#include "gui/customers/ShopBubbleWidget.h"
#include "gui/customers/TappedBubbles.h"

namespace customers_gui {

void CustomerGuiServices::RegisterServices(IIoC& ioc) { ioc.Register<ICustomerScreens, CustomerScreens>(); }

void RegisterCustomerGuiComponents(ComponentList& list) {
  list.Add<ShopBubbleWidget, QuestBubbleWidget, EmotionBubbleWidget, ArcadeBubbleWidget>();
}

}  // namespace customers_gui

#include "gui/shop/screen/ShopBuilderScreen.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "game/shop/scene/VisualItemTriggers.h"

namespace shop_gui {

void ShopBuilderScreen::CreateItemTrigger(const Ref<VisualMapItem>& visual) {
  _commandDispatcher->DispatchCommand(CreateVisualItemTrigger{.mapItem = visual});
}

void ShopBuilderScreen::DestroyItemTrigger(const Ref<VisualMapItem>& visual) {
  _commandDispatcher->DispatchCommand(DestroyVisualItemTrigger{.mapItem = visual});
}

}  // namespace shop_gui

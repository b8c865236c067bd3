/*
 * Turns a marker's interrupt type and id into a check that holds its own copies of what it needs,
 * so it can be called again and again, independently of the config.
 */
#include "gui/goals/tutorial/InterruptFactory.h"

#include "core/container/LazyInjection.h"
#include "game/craft/slots/ICraftManager.h"
#include "game/goals/quests/IQuestService.h"
#include "game/shop/layout/IShopBuilderManager.h"
#include "gui/goals/ScriptNames.h"
#include "libs/base/Text.h"

namespace goals_gui {

Interrupt InterruptFactory::CreateInterrupt(const MarkerConfig& config) {
  const std::string& id = config.interruptId;
  switch (config.interruptType) {
    case InterruptType::none:
      return {};
    case InterruptType::windowOpen:
      return [id] { return IsCurrentWindow(id); };
    case InterruptType::windowClosed:
      return [id] { return !IsCurrentWindow(id); };
    case InterruptType::craftClaim:
      // True once no craft slot holds the product. An empty id never ends the marker.
      return [id, crafts = LazyInjection<craft::ICraftManager>()] {
        return !id.empty() && craft::CraftHelpers::CraftSlotsByProduct(*crafts, id).empty();
      };
    case InterruptType::craftSlotFree:
      return [crafts = LazyInjection<craft::ICraftManager>()] { return crafts->HasFreeCraftSlots(); };
    case InterruptType::questCompleted:
      return [id, quests = LazyInjection<IQuestService>()] { return quests->IsQuestCompleted(id); };
    case InterruptType::expandStart:
      // With one shop area and no extension in progress the marker stays; a second area ends it.
      return [builder = LazyInjection<shop::IShopBuilderManager>()] {
        return builder->currentExtensionInProgress() || builder->shopAreaItemsCount() > 1;
      };
  }
  // Reached only by a value outside the enum, since each case returns.
  throw OutOfRangeError(
      Format("Marker {0} has the unknown interrupt {1}", config.ident, config.interruptType));
}

}  // namespace goals_gui

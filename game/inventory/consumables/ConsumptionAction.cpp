/*
 * Runs the steps common to all consumables: check that the player has the item, let the concrete
 * action do its work, then take one item and return a handle that can reverse this.
 */
#include "game/inventory/consumables/ConsumptionAction.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "game/inventory/misc/IMiscItemsManager.h"
#include "gui/core/GUITriggers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace inventory {

void ConsumptionHandle::Cancel() {
  // Work on copies, because a handler may destroy this object.
  const std::string ident = _ident;
  const auto handlers = std::exchange(_additionalHandlers, {});
  // The callback is emptied before it runs, so a second Cancel has nothing left to call. The
  // handlers follow once the item is back.
  std::exchange(_cancelCallback, {})();
  for (const auto& handler : handlers) handler(ident);
}

std::shared_ptr<ConsumptionHandle> ConsumptionAction::Use(const MiscItemTemplate& item,
                                                          const ConsumptionTarget& target) {
  if (!_miscManager->HasItem(item.ident)) {
    LazyInjection<IRKCommandDispatcher>()->DispatchCommand(
        gui::ShowWarningTrigger::Of(gui::WarningCode::consumable_ended));
    CustomLog::LogError(Format("Player has no item {0} for consumption", item.ident));
    return nullptr;
  }
  auto accepted = std::ranges::find(_possibleItems, item.ident, &ConsumableWrapper::ident);
  // Execute runs before the item is taken, so a use that it turns down costs nothing.
  if (accepted == _possibleItems.end() || !Execute(*accepted, target)) return nullptr;

  _miscManager->RemoveItems(item, 1, ItemSource::Used);
  auto handBack = [this, consumable = *accepted, target] {
    _miscManager->AddItems(*consumable.template_, 1, ItemSource::Used);
    OnCancel(consumable, target);
  };
  return std::make_shared<ConsumptionHandle>(item.ident, Delegate<>(this, handBack));
}

}  // namespace inventory

#pragma once

#include <memory>

#include "core/commands/Command.h"

namespace data {
struct BlueprintVisualTemplate;
}
namespace inventory {
class InventoryItem;
}
// Commands that show the player the results of crafting. They are handled by the queue of reward windows.

namespace craft {

class BlueprintItem;

struct ShowPurchaseBlueprintRewardCommand : Command<"internal.show.reward.purchase_bluerpint"> {
  std::shared_ptr<BlueprintItem> blueprintItem;
};
struct ShowBlueprintUpgradeRewardCommand : Command<"internal.show.reward.upgrade_bluerpint"> {
  std::shared_ptr<BlueprintItem> blueprintItem;  // the upgraded blueprint
};
struct ShowLevelUpBlueprintRewardCommand : Command<"internal.show.rewards.level_up_blueprint"> {
  std::shared_ptr<BlueprintItem> blueprintItem;
  const BlueprintVisualTemplate* levelUpRewardInfo = nullptr;
};

// Shows a product that is better than common. It stays in its craft slot until the window claims it.
struct ShowCraftedInventoryItemCommand : Command<"internal.show.reward.crafted_inventory_item"> {
  std::shared_ptr<inventory::InventoryItem> inventoryItem;
  int32_t count = 0, slotId = 0;
  bool showUpgrade = false;
};

}  // namespace craft

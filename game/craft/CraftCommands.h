#pragma once

#include <memory>

#include "core/commands/Command.h"

namespace data {
struct BlueprintVisualTemplate;
}
namespace inventory {
class InventoryItem;
}
// Commands that open reward windows for the results of crafting. RewardWindowsQueueService handles them.

namespace craft {

class BlueprintItem;

struct ShowPurchaseBlueprintRewardCommand : Command<"internal.show.reward.purchase_bluerpint"> {
  std::shared_ptr<BlueprintItem> blueprintItem;
};
struct ShowBlueprintUpgradeRewardCommand : Command<"internal.show.reward.upgrade_bluerpint"> {
  std::shared_ptr<BlueprintItem> blueprintItem;  // the better blueprint
};
struct ShowLevelUpBlueprintRewardCommand : Command<"internal.show.rewards.level_up_blueprint"> {
  std::shared_ptr<BlueprintItem> blueprintItem;
  const BlueprintVisualTemplate* levelUpRewardInfo = nullptr;
};

// Shows a product whose rarity is better than common. The product stays in its craft slot until the window
// claims it.
struct ShowCraftedInventoryItemCommand : Command<"internal.show.reward.crafted_inventory_item"> {
  std::shared_ptr<inventory::InventoryItem> inventoryItem;
  int32_t count = 0, slotId = 0;
  bool showUpgrade = false;
};

}  // namespace craft

#pragma once

#include <array>
#include <string>
#include <vector>

#include "game/inventory/IStashLimitService.h"
#include "game/inventory/ItemStack.h"
#include "game/inventory/boosters/LootboxViewModel.h"
#include "game/inventory/sorting/ItemViewModels.h"
#include "game/inventory/sorting/SubSortFunc.h"

namespace core {
class ILocalUserSettings;
}
namespace inventory {
class IBoosterService;
class IConsumableService;
class IInventoryManager;
class IReagentManager;
}  // namespace inventory
namespace player {
class IResourceService;
}

namespace inventory_gui {

// The contents of the inventory's four tabs, and the sort order that the player has chosen for each.
class InventoryDataWrapper {
 public:
  static constexpr const char *InventoryItemsTag = "Inventory", *ReagentsItemsTag = "Reagents",
                              *BoostItemsTag = "Boost", *LootBoxesItemsTag = "LootBox";
  struct Tab {
    const char *tag, *icon, *titleKey;
  };
  static constexpr std::array<Tab, 4> Tabs{
      {{InventoryItemsTag, "Items", "gui/window/inventory/tab/inv_item"},
       {ReagentsItemsTag, "Resources", "gui/window/inventory/tab/reagent"},
       {BoostItemsTag, "Boosters", "gui/window/inventory/tab/consumable"},
       {LootBoxesItemsTag, "Lootboxes_and_keys", "gui/window/inventory/tab/lootbox"}}};

  InventoryDataWrapper(IInventoryManager& inventoryManager, IReagentManager& reagentManager,
                       IConsumableService& consumableService, IBoosterService& boosterService,
                       player::IResourceService& resourceService, ILocalUserSettings& localUserSettings,
                       IStashLimitService<InventoryItemTemplate>& inventoryLimitService,
                       IStashLimitService<ReagentTemplate>& reagentLimitService)
      : _inventoryManager(inventoryManager),
        _reagentManager(reagentManager),
        _consumableService(consumableService),
        _boosterService(boosterService),
        _resourceService(resourceService),
        _localUserSettings(localUserSettings),
        _inventoryLimitService(inventoryLimitService),
        _reagentLimitService(reagentLimitService) {}

  // ---- the contents of the tabs

  std::vector<std::shared_ptr<InventoryStack>> inventoryItemList(SubSortFunc subSort) const;
  // Includes materials and reagents that the player has used up.
  std::vector<ReagentItemViewModel> reagentsItemList(SubSortFunc subSort) const;
  std::vector<ConsumableItemViewModel> miscItemsList(SubSortFunc subSort) const;
  std::vector<LootboxViewModel> lootBoxList(SubSortFunc subSort) const;

  // How many goods or reagents the player can have, as a text; empty for tabs without a limit.
  std::string LocalizedItemSizeText(const std::string& tag) const;
  int32_t reagentLimit() const { return _reagentLimitService.overallLimit(); }

  // ---- settings saved on the device

  // The saved tab's tag or, if this tab no longer exists, the first tab's.
  std::string savedTag() const;
  void SaveTag(const std::string& tag);
  // The saved sort order or, if there is no valid one, the tab's first.
  SubSortFunc GetDefaultSortForTag(const std::string& tag) const;
  void SetDefaultSortForTag(const std::string& tag, SubSortFunc subSort);
  static SubSortFunc GetNextSortForTag(const std::string& tag, SubSortFunc subSort);

 private:
  IInventoryManager& _inventoryManager;
  IReagentManager& _reagentManager;
  IConsumableService& _consumableService;
  IBoosterService& _boosterService;
  player::IResourceService& _resourceService;
  ILocalUserSettings& _localUserSettings;
  IStashLimitService<InventoryItemTemplate>& _inventoryLimitService;
  IStashLimitService<ReagentTemplate>& _reagentLimitService;
};

}  // namespace inventory_gui

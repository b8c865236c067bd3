/*
 * Declares the manager that owns the craft slots and leads each through start, timer end, claim
 * and upgrade. The public methods are the player's actions and queries; the private ones react to
 * server commands and slot events or serve as shared steps. The slots in _slots are the common
 * state of them all, and _inRequest guards the one step that waits for the player. Slots report
 * back through handlers that AddNewCraftSlotWithIndex() registers, so a slot must enter _slots by
 * that method.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/container/LazyInjection.h"
#include "game/craft/slots/ICraftManager.h"
#include "game/inventory/IStashLimitService.h"

namespace commands {
class IRKCommandDispatcher;
class IRKCommandServer;
class IRandomPoolModel;
}  // namespace commands
namespace core {
class IInputSystemCustomUserActionsCache;
}
namespace economy {
class IInventoryItemsPriceServiceExtension;
class IPriceService;
class PendingPurchases;
}  // namespace economy
namespace inventory {
class IInventoryManager;
class IReagentManager;
class InventoryItem;
}  // namespace inventory
namespace payloads {
struct RKQuickCraftCommand;
struct RKRegisterCraftCommand;
struct RKSyncCraftSlotsCommand;
}  // namespace payloads
namespace player {
class IInspectModifiersService;
class IRequirementService;
class IResourceService;
}  // namespace player
namespace towndefence {
class ITownDefenceMetaManager;
}

namespace craft {

class IBlueprintManager;

// Holds most services as plain references, so they must outlive the manager.
class CraftManager final : public ICraftManager, public BaseRKCommandSubscriber {
 public:
  CraftManager(IBlueprintManager& blueprints, inventory::IInventoryManager& inventory,
               inventory::IReagentManager& reagents,
               inventory::IStashLimitService<ReagentTemplate>& reagentsLimit,
               inventory::IStashLimitService<InventoryItemTemplate>& inventoryLimits,
               IRandomPoolModel& randomPool, IRKCommandServer& server, IRKCommandDispatcher& dispatcher,
               Ref<ISchedulerService> scheduler, Ref<IServerTimeModel> time,
               player::IRequirementService& requirements, player::IResourceService& resources,
               player::IInspectModifiersService& modifiers, economy::IPriceService& prices,
               LazyInjection<economy::IInventoryItemsPriceServiceExtension> itemPrices,
               LazyInjection<towndefence::ITownDefenceMetaManager> defence,
               IInputSystemCustomUserActionsCache& userActions);

  static void BindHandlers(Handlers& on);

  // Refers to the live list, which changes when slots are added or synced. Copy it before a loop
  // whose body could cause that.
  const std::vector<Slot>& Slots() const override { return _slots; }
  Slot GetCraftSlot(int32_t slotId) const override;
  int32_t GetFreeCraftSlotCount() const override;
  void AddNewCraftSlots(int32_t count) override;
  Slot AddNewCraftSlotWithIndex(int32_t slotIndex) override;

  // The task returns true as soon as the craft is paid for and placed in a slot. slotRequested
  // comes later, when the server has accepted it, and onRefused can still follow a true result.
  IBrambleTask<bool> CraftRequest(std::shared_ptr<BlueprintItem> blueprint, Delegate<int32_t> slotRequested,
                                  Delegate<> onRefused) override;
  // Returns true once the price is paid and the completion has been attempted; false means that
  // nothing was paid.
  bool CraftSpeedup(int32_t slotId, const PriceContainer& price) override;
  void CraftSkipTime(int32_t percents, int32_t minTime) override;
  bool CanSkipTime() const override;
  void CompleteCraft(int32_t slotId) override;
  void CraftClaimRequest(int32_t slotId) override;
  // Claims at once, whatever the rarity, without showing the product first.
  void CraftClaim(int32_t slotId) override;
  void CraftUpgrade(int32_t slotId, bool byHard, Delegate<> onUpgradeByHardCompleted) override;

 private:
  // ---- slots
  void SyncCraftSlots(const RKSyncCraftSlotsCommand& command);
  // Passes the id, so CompleteCraft() works on the slot that _slots holds under it.
  void OnSlotReady(CraftSlotModel& slot) { CompleteCraft(slot.slotId()); }
  void OnSlotStatus(CraftSlotModel& slot) { onSlotChanged.Shoot(slot); }
  Slot FirstFreeSlot() const;
  // This method and RequireProduct() log the failure themselves, so callers just return on null.
  Slot RequireSlot(int32_t slotId) const;
  Slot RequireProduct(int32_t slotId) const;
  void TellAvailability();
  CraftSlotModel::Product CreateProductPreview(const BlueprintItem& blueprint, Rarity rarity) const;

  // ---- starting a craft
  IBrambleTask<bool> Request(std::shared_ptr<BlueprintItem> blueprint, Delegate<int32_t> slotRequested,
                             Delegate<> onRefused);
  void Begin(CraftSlotModel& slot, std::shared_ptr<BlueprintItem> blueprint, Delegate<> refund,
             RKRegisterCraftCommand command, Delegate<int32_t> slotRequested, Delegate<> onRefused);
  void OnQuickCraftReceived(const RKQuickCraftCommand& command);

  // Returns the slot's blueprint. If a sync has replaced the BlueprintItem since the craft began, returns the
  // new BlueprintItem.
  std::shared_ptr<BlueprintItem> BlueprintIn(const CraftSlotModel& slot) const;

  // ---- claiming the product
  // Warns the player if there is no room for `count` products of the blueprint.
  bool HasPlaceOrWarn(const BlueprintItem& blueprint, int32_t count) const;
  void GrantExtras(const CraftSlotModel& slot);

  IBlueprintManager& _blueprints;
  inventory::IInventoryManager& _inventory;
  inventory::IReagentManager& _reagents;
  inventory::IStashLimitService<ReagentTemplate>& _reagentsLimit;
  inventory::IStashLimitService<InventoryItemTemplate>& _inventoryLimits;
  IRandomPoolModel& _randomPool;
  IRKCommandServer& _server;
  IRKCommandDispatcher& _dispatcher;
  Ref<ISchedulerService> _scheduler;
  // Shared with each slot, so the start times set here and there come from the same clock.
  Ref<IServerTimeModel> _time;
  player::IRequirementService& _requirements;
  player::IResourceService& _resources;
  player::IInspectModifiersService& _modifiers;
  economy::IPriceService& _prices;
  LazyInjection<economy::IInventoryItemsPriceServiceExtension> _itemPrices;
  // Not a constructor parameter, unlike the other two lazy injections.
  LazyInjection<economy::PendingPurchases> _purchases;
  // May be absent, so test it before use, as GrantExtras() does.
  LazyInjection<towndefence::ITownDefenceMetaManager> _defence;
  IInputSystemCustomUserActionsCache& _userActions;

  // Shared pointers let a slot outlive its removal from this list while a caller or a loop over a
  // copy still uses it.
  std::vector<Slot> _slots;
  // Prevents nested calls of Request(); expires when the call ends, also after an error.
  std::weak_ptr<void> _inRequest;
};

}  // namespace craft

/*
 * Tracks the broken gear of one dungeon run and allows a single free repair to be open at a time.
 * Three fields work together: the run's record holds the counters and broken slots, the list gives
 * each item its index, and the pending handle blocks other actions. Repairs and destruction end in
 * Settle, which keeps the list and the record in agreement.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/payloads/heroes/RKDungeonRun.h"
#include "game/inventory/repair/IRepairItemManager.h"

namespace commands {
class IRKCommandServer;
}
namespace dungeons {
class IDungeonManager;
}
namespace economy {
class IPriceService;
}
namespace heroes {
class ICharacterManager;
}
namespace payloads {
struct RKGearFreeRepairedCommand;
}

namespace inventory {

class RepairItemsManager final : public IRepairItemManager, public BaseRKCommandSubscriber {
 public:
  RepairItemsManager(heroes::ICharacterManager& characters, dungeons::IDungeonManager& dungeons,
                     economy::IPriceService& prices, IRKCommandServer& server)
      : _characters(characters), _dungeons(dungeons), _prices(prices), _server(server) {}

  static void BindHandlers(Handlers& on);
  // Ends an open free try as failed, so its caller stops waiting and other repairs are no longer
  // blocked. The count of free repairs isn't changed here.
  void OnReConnect() override { SettlePending(false); }

  bool IsNeedRepair(uint32_t runId) const override;
  void InitRepairItems(uint32_t runId) override;
  // Can be called before InitRepairItems, because `_run` starts as an empty record and not as
  // null.
  uint32_t RunId() const override { return _run->ident; }

  const std::vector<RepairItem>& repairingItems() const override { return _items; }
  int32_t itemCountLeftToRepair() const override;
  bool IsRepairable(int32_t selectedItemIndex) const override;

  int32_t freeRepairs() const override { return _run->repair_count; }
  void AddFreeRepairs(int32_t additionalFreeRepairs) override;
  std::optional<int32_t> repairAdLimits() const override;
  void SetRepairAdLimits(int32_t limit) override { _run->ad_limits.Set("repair", limit); }
  std::shared_ptr<PendingRepairHandle> TryRepairItemForFree(int32_t selectedItemIndex) override;
  bool HasPendingRequest() const override { return _pending != nullptr; }

  bool TryRepairItemByHard(int32_t selectedItemIndex) override;
  economy::PriceFactories::Repair GetRepairAllPrice() const override;
  bool RepairAllItemsByHard() override;

  void DestroyItem(int32_t index) override;
  void DestroyAllUnRepairItems() override;

 private:
  void OnItemFreeRepairAnswer(const RKGearFreeRepairedCommand& answer);
  // Clears `_pending` and reports the result to the handle, if there is one.
  void SettlePending(bool result);
  // IsIdle and Unsettled log an error before they return false or null.
  bool IsIdle() const;
  // Null if the index is out of range or the item is already repaired or destroyed.
  RepairItem* Unsettled(int32_t index);
  // Closes an item for good, whether it was repaired or destroyed.
  void Settle(RepairItem& item);

  heroes::ICharacterManager& _characters;
  dungeons::IDungeonManager& _dungeons;
  economy::IPriceService& _prices;
  IRKCommandServer& _server;

  // The run's record, shared with IDungeonManager. Each repair updates the record, because the player may
  // close the window with the run's results and open it again.
  std::shared_ptr<RKDungeonRun> _run = std::make_shared<RKDungeonRun>();
  // Settled items keep their place until the next InitRepairItems, so an index held by a window
  // stays valid.
  std::vector<RepairItem> _items;
  // Set only while a free try is undecided. The caller shares the handle.
  std::shared_ptr<PendingRepairHandle> _pending;
};

}  // namespace inventory

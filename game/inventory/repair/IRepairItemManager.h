#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "core/requests/ICancellableRequest.h"
#include "game/economy/prices/PriceFactories.h"

namespace inventory {

// A piece of gear that broke in a dungeon.
struct RepairItem {
  uint32_t slot = 0, characterId = 0;
  std::shared_ptr<InventoryItem> item;
  bool notRepairable = false;  // already repaired or destroyed
};

// A free try to repair an item. The server decides whether the try succeeds.
class PendingRepairHandle final : public DefaultCancellable {
 public:
  PendingRepairHandle(uint32_t itemSlot, uint32_t characterId)
      : itemSlot(itemSlot), characterId(characterId) {}

  const uint32_t itemSlot, characterId;

  // Calls `onResult` as soon as the result is known, with true if the repair succeeded.
  PendingRepairHandle& OnResult(Delegate<bool> onResult) {
    if (_result)
      onResult(*_result);
    else
      _onResult = std::move(onResult);
    return *this;
  }
  void SetResult(bool result) {
    _result = result;
    std::exchange(_onResult, {})(result);
    Cancel();
  }

 private:
  Delegate<bool> _onResult;
  std::optional<bool> _result;
};

// Repairs the gear that broke in a dungeon. What isn't repaired is lost. Each index is a position in
// `repairingItems`. While a free repair waits for the server, no item can be repaired or destroyed.
class IRepairItemManager {
 public:
  virtual ~IRepairItemManager() = default;

  virtual bool IsNeedRepair(uint32_t runId) const = 0;
  // Throws a KeyNotFoundError if there is no such dungeon run.
  virtual void InitRepairItems(uint32_t runId) = 0;
  virtual uint32_t RunId() const = 0;

  virtual const std::vector<RepairItem>& repairingItems() const = 0;
  virtual int32_t itemCountLeftToRepair() const = 0;
  virtual bool IsRepairable(int32_t selectedItemIndex) const = 0;

  virtual int32_t freeRepairs() const = 0;
  virtual void AddFreeRepairs(int32_t additionalFreeRepairs) = 0;
  // How many more ads for free repairs the player may watch. Empty if there is no limit.
  virtual std::optional<int32_t> repairAdLimits() const = 0;
  virtual void SetRepairAdLimits(int32_t limit) = 0;
  // Uses up one of the free repairs for this dungeon run. If the server refuses, the player gets it back, and
  // the handle reports a failed repair.
  virtual std::shared_ptr<PendingRepairHandle> TryRepairItemForFree(int32_t selectedItemIndex) = 0;
  virtual bool HasPendingRequest() const = 0;

  virtual bool TryRepairItemByHard(int32_t selectedItemIndex) = 0;
  virtual economy::PriceFactories::Repair GetRepairAllPrice() const = 0;
  virtual bool RepairAllItemsByHard() = 0;

  // Sends nothing to the server, which destroys unrepaired items by itself.
  virtual void DestroyItem(int32_t index) = 0;
  virtual void DestroyAllUnRepairItems() = 0;
};

}  // namespace inventory

#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "core/requests/ICancellableRequest.h"
#include "game/economy/prices/PriceFactories.h"

namespace inventory {

// A piece of gear that broke on a run.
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

  // Calls `onResult` when the result is known, or at once if it is known already. A later callback replaces
  // this one.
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

// The broken gear of one run at a time. What the player doesn't repair is lost. Indices are those of
// `repairingItems`. While a free try waits for the server, all other requests are refused.
class IRepairItemManager {
 public:
  virtual ~IRepairItemManager() = default;

  virtual bool IsNeedRepair(uint32_t runId) const = 0;
  // An unknown run raises a KeyNotFoundError.
  virtual void InitRepairItems(uint32_t runId) = 0;
  virtual uint32_t RunId() const = 0;

  virtual const std::vector<RepairItem>& repairingItems() const = 0;
  virtual int32_t itemCountLeftToRepair() const = 0;
  virtual bool IsRepairable(int32_t selectedItemIndex) const = 0;

  virtual int32_t freeRepairs() const = 0;
  virtual void AddFreeRepairs(int32_t additionalFreeRepairs) = 0;
  // How often an ad may still be offered for more free repairs; empty if the run has no such limit.
  virtual std::optional<int32_t> repairAdLimits() const = 0;
  virtual void SetRepairAdLimits(int32_t limit) = 0;
  // Uses up a free try, unless the server refuses. A refusal and a reconnect are reported as a failed repair.
  virtual std::shared_ptr<PendingRepairHandle> TryRepairItemForFree(int32_t selectedItemIndex) = 0;
  virtual bool HasPendingRequest() const = 0;

  virtual bool TryRepairItemByHard(int32_t selectedItemIndex) = 0;
  virtual economy::PriceFactories::Repair GetRepairAllPrice() const = 0;
  virtual bool RepairAllItemsByHard() = 0;

  // Sends nothing, because the server destroys the item by itself.
  virtual void DestroyItem(int32_t index) = 0;
  virtual void DestroyAllUnRepairItems() = 0;
};

}  // namespace inventory

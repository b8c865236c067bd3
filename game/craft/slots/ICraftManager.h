#pragma once

#include <memory>
#include <optional>
#include <span>
#include <vector>

#include "core/events/TavrekEventWrapper.h"
#include "game/craft/slots/CraftSlotModel.h"
#include "game/data/Reward.h"
#include "libs/tasks/IBrambleTask.h"

namespace craft {

// The player's craft slots, and all steps of a craft. Each step takes effect before the server answers. If
// the server refuses the start, the slot is freed and the price given back. If it refuses a later step, the
// client usually reconnects.
class ICraftManager {
 public:
  using Slot = std::shared_ptr<CraftSlotModel>;

  // The position of the tap that starts a craft is saved under this name. If a talent shortens the craft, an
  // effect is shown there.
  static constexpr std::string_view QUICK_CRAFT_MECHANIC = "speedup_craft";

  virtual ~ICraftManager() = default;

  TavrekEventWrapper<> onSlotSynced;  // slots were added, or a sync has changed them
  TavrekEventWrapper<CraftSlotModel&> onSlotChanged;
  TavrekEventWrapper<> onSlotAvailabilityChanged;
  // Raised when the player claims a product, with the slot's id and the supplies that the town's defence gets
  // for it, if there are any.
  TavrekEventWrapper<int32_t, const std::optional<Reward>&> onSlotRewardClamped;

  virtual const std::vector<Slot>& Slots() const = 0;
  virtual Slot GetCraftSlot(int32_t slotId) const = 0;  // null if there is no such slot
  virtual int32_t GetFreeCraftSlotCount() const = 0;
  bool HasFreeCraftSlots() const { return GetFreeCraftSlotCount() > 0; }

  // Add slots that the player has bought or won.
  virtual void AddNewCraftSlots(int32_t count) = 0;
  virtual Slot AddNewCraftSlotWithIndex(int32_t slotIndex) = 0;

  // Pays the price and starts the craft in the first free slot. If the price includes goods that are rarer
  // than necessary, the player is asked first; otherwise the task has ended when this function returns. Its
  // result is true if the craft has started. `slotRequested` gets the slot's id when the server has accepted
  // the craft. `onRefused` is called if the craft couldn't start or was refused.
  virtual IBrambleTask<bool> CraftRequest(std::shared_ptr<BlueprintItem> blueprint,
                                          Delegate<int32_t> slotRequested = {},
                                          Delegate<> onRefused = {}) = 0;

  // Ends the craft at once for this price. Returns false if the player can't pay, or if no craft is running
  // in the slot.
  virtual bool CraftSpeedup(int32_t slotId, const PriceContainer& price) = 0;
  // Shortens each running craft by a percentage of its duration, but at least by `minTime` seconds. Sends
  // nothing to the server: the caller must do that.
  virtual void CraftSkipTime(int32_t percents, int32_t minTime) = 0;
  virtual bool CanSkipTime() const = 0;

  // Ends the craft, and determines the product's rarity and amount. Called when the slot's timer ends.
  virtual void CompleteCraft(int32_t slotId) = 0;
  // Called when the player taps the product. Common products are claimed at once. Rarer ones are shown in a
  // window, which calls CraftClaim.
  virtual void CraftClaimRequest(int32_t slotId) = 0;
  // Claims the product. If there is no room for it, it stays in the slot and the player sees a warning.
  virtual void CraftClaim(int32_t slotId) = 0;
  // Raises the product's rarity by one step. With `byHard` the player pays hard currency. Otherwise he has
  // watched an ad, and the server already knows that.
  virtual void CraftUpgrade(int32_t slotId, bool byHard, Delegate<> onUpgradeByHardCompleted = {}) = 0;
};

struct CraftHelpers {
  // Returns the slot with the highest slotProgress(), which isn't always the first to end; the last of them
  // if several are equal. Null for an empty list.
  static ICraftManager::Slot CraftSlotWithMinDuration(std::span<const ICraftManager::Slot> allSlotsByIdent);
  static std::vector<ICraftManager::Slot> CraftSlotByBlueprintIdent(const ICraftManager& manager,
                                                                    std::string_view ident);
  static std::vector<ICraftManager::Slot> CraftSlotsByProduct(const ICraftManager& manager,
                                                              std::string_view item);
};

}  // namespace craft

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

// The player's craft slots, and each step of a craft. A step counts at once. Should the server refuse the
// first, the slot is free again and the price given back; after that the player connects anew.
class ICraftManager {
 public:
  using Slot = std::shared_ptr<CraftSlotModel>;

  // Under this name the tap that began a craft is remembered, for the effect of a quick craft.
  static constexpr std::string_view QUICK_CRAFT_MECHANIC = "speedup_craft";

  virtual ~ICraftManager() = default;

  TavrekEventWrapper<> onSlotSynced;  // there are other slots, or all have other contents
  TavrekEventWrapper<CraftSlotModel&> onSlotChanged;
  TavrekEventWrapper<> onSlotAvailabilityChanged;
  // At each claim: the slot's id, and the supplies that it brought the town's defence, if any.
  TavrekEventWrapper<int32_t, const std::optional<Reward>&> onSlotRewardClamped;

  virtual const std::vector<Slot>& Slots() const = 0;
  virtual Slot GetCraftSlot(int32_t slotId) const = 0;  // or null
  virtual int32_t GetFreeCraftSlotCount() const = 0;
  bool HasFreeCraftSlots() const { return GetFreeCraftSlotCount() > 0; }

  // Adds slots that the player has bought or won.
  virtual void AddNewCraftSlots(int32_t count) = 0;
  virtual Slot AddNewCraftSlotWithIndex(int32_t slotIndex) = 0;

  // Pays, and begins in the first free slot: before it returns, unless the player must be asked about the
  // goods that it takes. Answers whether the craft has begun. `slotRequested` gets the slot's id once the
  // server has agreed; `onRefused` is called instead when the craft doesn't begin.
  virtual IBrambleTask<bool> CraftRequest(std::shared_ptr<BlueprintItem> blueprint,
                                          Delegate<int32_t> slotRequested = {},
                                          Delegate<> onRefused = {}) = 0;

  // Buys the rest of the time. False when the player can't pay, or no craft is at work there.
  virtual bool CraftSpeedup(int32_t slotId, const PriceContainer& price) = 0;
  // Shortens all crafts by a part of their length, at least `minTime` seconds. The caller tells the server.
  virtual void CraftSkipTime(int32_t percents, int32_t minTime) = 0;
  virtual bool CanSkipTime() const = 0;

  // Rolls the product. Called by the slot's timer.
  virtual void CompleteCraft(int32_t slotId) = 0;
  // Called when the player taps the product: a rare one is shown first, and that window claims it.
  virtual void CraftClaimRequest(int32_t slotId) = 0;
  // Claims the product. Without room for it the player is warned, and it stays in the slot.
  virtual void CraftClaim(int32_t slotId) = 0;
  // Raises the product by one rarity. Without `byHard` the player has watched an ad for it, which the server
  // knows.
  virtual void CraftUpgrade(int32_t slotId, bool byHard, Delegate<> onUpgradeByHardCompleted = {}) = 0;
};

struct CraftHelpers {
  // The slot with the highest progress, the last among equals; null for an empty list.
  static ICraftManager::Slot CraftSlotWithMinDuration(std::span<const ICraftManager::Slot> allSlotsByIdent);
  static std::vector<ICraftManager::Slot> CraftSlotByBlueprintIdent(const ICraftManager& manager,
                                                                    std::string_view ident);
  static std::vector<ICraftManager::Slot> CraftSlotsByProduct(const ICraftManager& manager,
                                                              std::string_view item);
};

}  // namespace craft

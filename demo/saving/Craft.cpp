/*
 * Reports what the player has reached in crafting, as three separate commands: the unlocked
 * blueprints, the levels in the skill trees and the state of the craft slots. Each command is
 * filled completely from its own manager and then added, so the three parts don't depend on each
 * other. RecordOf turns a slot into its record.
 */
#include "core/commands/payloads/shop/CraftPayloads.h"
#include "demo/saving/PlayerStateReport.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/craft/slots/ICraftManager.h"
#include "game/craft/talents/ISkillTreeManager.h"
#include "game/data/craft/ISkillTreeLibrary.h"
#include "game/inventory/goods/InventoryItem.h"

namespace saving {
namespace {

// The status follows from what the slot holds: no blueprint means free, a blueprint without an
// item means work, and both mean complete. The blueprint must be checked first, since the other
// two cases read its ident.
RKCraftSlot RecordOf(const craft::CraftSlotModel& slot) {
  if (!slot.blueprint()) return {.status = int32_t(CraftStatus::free)};
  if (!slot.craftedItem())
    return {.status = int32_t(CraftStatus::work),
            .duration = slot.durartion(),
            .started_at = slot.startTime(),
            .blueprint = slot.blueprint()->ident()};

  // A crafted item that isn't an InventoryItem has no rarity to read; the cast then gives null and
  // the product is reported as common.
  auto* item = dynamic_cast<inventory::InventoryItem*>(slot.craftedItem().get());
  return {.status = int32_t(CraftStatus::complete),
          .product = RKCraftProduct{slot.craftedItem()->ident(), item ? item->rarity() : Rarity::common,
                                    slot.craftAmount()},
          .blueprint = slot.blueprint()->ident(),
          .has_upgrade = !slot.canUpgrade()};
}

}  // namespace

void ReportCraft(PlayerStateReport& report) {
  RKBlueprintSyncCommand blueprints;
  for (const auto& blueprint : report.Get<craft::IBlueprintManager>().GetUnlockedBlueprints())
    blueprints.data.Set(blueprint->ident(), {.ident = blueprint->ident(),
                                             .level = blueprint->level(),
                                             .exp = blueprint->experience(),
                                             .status = blueprint->status(),
                                             .crafts_count = blueprint->craftsCount(),
                                             .favorite = blueprint->Favorite(),
                                             .last_touch_time = blueprint->TouchTime()});
  report.Add(blueprints);

  RKSkillTreesSyncCommand trees;
  auto& talents = report.Get<craft::ISkillTreeManager>();
  for (const SkillTreeTemplate* tree : report.Get<ISkillTreeLibrary>().entries())
    if (talents.GetSummaryTreeLevels(tree->name) > 0)
      for (const auto& [node, level] : talents.GetTree(tree->name)->nodeLevels())
        trees.data[tree->name].nodes.Set(node, {level});
  report.Add(trees);

  RKSyncCraftSlotsCommand slots;
  for (const auto& slot : report.Get<craft::ICraftManager>().Slots())
    slots.data.Set(slot->slotId(), RecordOf(*slot));
  report.Add(slots);
}

}  // namespace saving

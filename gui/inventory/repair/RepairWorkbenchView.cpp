/*
 * Turns repair events into animator triggers named after the enum's values. A start clears all
 * pending triggers before it sets its own, while a result only adds its trigger.
 */
#include "gui/inventory/repair/RepairWorkbenchView.h"

#include "engine/motion/Animator.h"

namespace inventory_gui {

using enum RepairWorkbenchView::AnimationNames;

void RepairWorkbenchView::SetNewItem() {
  _animator->Play("Idle");
  Start(new_item);
}

void RepairWorkbenchView::StartFreeRepairAnimation(int32_t currentFreeRepairCount) {
  Start(currentFreeRepairCount == MAX_FREE_REPAIRS ? start_repair_for_free
        : currentFreeRepairCount == 1              ? start_repair_for_free_MajorDamage
                                                   : start_repair_for_free_MinorDamage);
}

void RepairWorkbenchView::FinishRepair(bool isSuccess) {
  _animator->SetTrigger(NameOf(isSuccess ? success : fail));
}

void RepairWorkbenchView::Start(AnimationNames animation) {
  // The loop counts from 0 up to success, so an enumerator placed after success would not be
  // reset.
  for (int32_t any = 0; any <= int32_t(success); ++any) _animator->ResetTrigger(NameOf(AnimationNames(any)));
  _animator->SetTrigger(NameOf(animation));
}

}  // namespace inventory_gui

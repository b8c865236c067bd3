#pragma once

#include "engine/scene/Component.h"
#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Animator;
}

namespace inventory_gui {

// The repair bench. Its animations are in assets/motions/repair.json.
class RepairWorkbenchView final : public Component {
 public:
  static constexpr int32_t MAX_FREE_REPAIRS = 3;
  MEMBER_ENUM(AnimationNames, int32_t, start_repair_for_hard = 0, start_repair_for_free,
              start_repair_for_free_MinorDamage, start_repair_for_free_MajorDamage, new_item, fail, success)

  void SetNewItem();
  void StartHardRepairAnimation() { Start(AnimationNames::start_repair_for_hard); }
  // `currentFreeRepairCount` includes this repair. The item shakes most during the last one.
  void StartFreeRepairAnimation(int32_t currentFreeRepairCount);
  // Plays the animation for a success or a failure.
  void FinishRepair(bool isSuccess);

 private:
  void Start(AnimationNames animation);

  AUTHORED(Animator, _animator);
};

}  // namespace inventory_gui

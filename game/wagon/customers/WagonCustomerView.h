#pragma once

#include <optional>
#include <string>

#include "engine/scene/Authored.h"
#include "game/scene/characters/AnimatorWaiterQueue.h"
#include "game/wagon/WagonGUISettings.h"
#include "game/wagon/player/WagonMovableCharacter.h"

namespace wagon {

class WagonCustomerEntity;

// A customer's figure. It shows how he likes the service.
class WagonCustomerView final : public WagonMovableCharacter {
 public:
  void Init(WagonCustomerEntity& entity);

  void PlayProductTakenAnimation() { SetTrigger("interact_order_product_taken"); }
  void PlayCustomerSatisfactionAnimation(CustomerSatisfaction satisfaction);
  void PlayFinishAnimation(bool orderFullyCompleted);
  bool IsFinishAnimationPlayed();  // call it in each frame after PlayFinishAnimation

  SETTING(std::string, customerTimeoutWithNegativeSound, "customer_timeout_with_negative");

 private:
  std::optional<scene::AnimatorWaiterQueue> _animatorWaiterQueue;
  bool _finishAnimationPlayed = false;
};

}  // namespace wagon

/*
 * Places the customer's figure in the scene, gives it its state machine, and plays his reactions.
 * Init must run first. PlayFinishAnimation starts the last reaction, and IsFinishAnimationPlayed
 * both advances the wait for it and reports its end.
 */
#include "game/wagon/customers/WagonCustomerView.h"

#include <memory>
#include <string_view>

#include "engine/motion/Animator.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "game/wagon/customers/WagonCustomerEntity.h"
#include "game/wagon/customers/WagonCustomerPoint.h"
#include "game/wagon/customers/WagonCustomerStateMachine.h"

namespace wagon {

void WagonCustomerView::Init(WagonCustomerEntity& entity) {
  const Transform& spawn = *entity.model.stand->view->spawnPosition;
  // Needs `model.stand`, which SpawnCustomer fills in before it creates the entity.
  transform().SetPose(spawn.position(), spawn.rotation());
  SetFSM(std::make_unique<WagonCustomerStateMachine>(entity, *this));
  SetIdent(entity.model.ident);
}

void WagonCustomerView::PlayCustomerSatisfactionAnimation(CustomerSatisfaction satisfaction) {
  // The mood `easy` matches neither line, so it plays nothing.
  if (satisfaction == CustomerSatisfaction::normal) SetTrigger("interact_satisfaction_normal");
  if (satisfaction == CustomerSatisfaction::hard) SetTrigger("interact_satisfaction_hard");
}

void WagonCustomerView::PlayFinishAnimation(bool orderFullyCompleted) {
  std::string_view reaction =
      orderFullyCompleted ? "interact_order_completed" : "interact_order_not_completed";
  _animatorWaiterQueue.emplace(animator());
  // The wait is set up before the trigger, so it is already in place when the reaction starts.
  _animatorWaiterQueue->Wait(Animator::Hash(reaction)).OnFinishWait({this, [this] {
                                                                       _finishAnimationPlayed = true;
                                                                     }});
  SetTrigger(reaction);
}

bool WagonCustomerView::IsFinishAnimationPlayed() {
  // Before PlayFinishAnimation there is no queue, and the answer is simply false.
  if (_animatorWaiterQueue) _animatorWaiterQueue->TickTack();
  return _finishAnimationPlayed;
}

}  // namespace wagon

/*
 * Connects a customer's data to his figure and to the order made for him. The constructor sets up
 * the view, WaitForOrder asks for an order through the delegate, and OrderCompleted stores the
 * result, which the state machine polls to send him away.
 */
#include "game/wagon/customers/WagonCustomerEntity.h"

#include <utility>

#include "game/wagon/WagonGameSoundManager.h"
#include "game/wagon/customers/WagonCustomerView.h"

namespace wagon {

WagonCustomerEntity::WagonCustomerEntity(WagonCustomerModel customerModel,
                                         Ref<WagonCustomerView> customerView, FindExit getDespawnPosFunc,
                                         Delegate<WagonCustomerEntity&> createOrderDelegate)
    : model(std::move(customerModel)),
      view(std::move(customerView)),
      _getDespawnPosFunc(std::move(getDespawnPosFunc)),
      _createOrderDelegate(std::move(createOrderDelegate)) {
  // Init needs the finished members: it reads the model's place and ident, and gives this entity
  // to the new state machine.
  view->Init(*this);
  view->SetupCustomisations(model.customisationItems, model.inventory, model.color);
  view->SetSpeed(model.walkSpeed);
}

void WagonCustomerEntity::Update() { view->UpdateLogic(); }

void WagonCustomerEntity::Despawn() {
  if (view) view->DestroySelfAndClear();
}

void WagonCustomerEntity::WaitForOrder() {
  _createOrderDelegate(*this);
  _waitForOrder = true;
}

void WagonCustomerEntity::SetCustomerSatisfaction(CustomerSatisfaction satisfaction) {
  // The new mood is stored even if it is better, but only a rise in the enum's value plays an
  // animation. After easy, normal plays once; if bonus time brings back easy, the next normal
  // plays again.
  if (std::exchange(_customerSatisfaction, satisfaction) < satisfaction)
    view->PlayCustomerSatisfactionAnimation(satisfaction);
}

void WagonCustomerEntity::OrderCompleted(bool isOrderCompletedWithScore, bool orderFullyCompleted) {
  if (!isOrderCompletedWithScore) WagonGameSoundManager::PlaySound(view->customerTimeoutWithNegativeSound);
  _orderFullyCompleted = orderFullyCompleted;
  _waitForOrder = false;
}

Vector3 WagonCustomerEntity::GetDespawnPosition() const { return _getDespawnPosFunc(view->position()); }

}  // namespace wagon

#pragma once

#include "game/customers/statemachines/CustomerBuyerStateMachine.h"
#include "game/customers/walking/ShopFloor.h"

namespace outposts {

class IOutpostCustomerService;
class OutpostCustomerView;

// The floor of the open outpost.
customers::ShopFloor OutpostFloor();

// A customer's visit to an outpost. He walks in and sees whether the counter can be reached. If so he admires
// the decor, and may stand at the counter for a while; if not he gets as near as he can, and grumbles. Then
// he goes.
class OutpostCustomerStateMachine final : public customers::CustomerBuyerStateMachine {
 public:
  OutpostCustomerStateMachine(OutpostCustomerView& view, const Ref<IOutpostCustomerService>& service);

  customers::NextState *goToDespawn = nullptr, *moveCloserToResent = nullptr;

  void Start() override;
  void OnSaveTempData() override {}
};

}  // namespace outposts

#pragma once

#include "game/customers/statemachines/CustomerBuyerStateMachine.h"
#include "game/customers/walking/ShopFloor.h"

namespace outposts {

class IOutpostCustomerService;
class OutpostCustomerView;

// The services that the outpost's visitors need.
customers::ShopFloor OutpostFloor();

// A visit to an outpost. If the visitor can reach the counter, he looks at the decor, and may stand at the
// counter for a while. Otherwise he goes as near to the counter as he can, and complains. Then he leaves.
class OutpostCustomerStateMachine final : public customers::CustomerBuyerStateMachine {
 public:
  OutpostCustomerStateMachine(OutpostCustomerView& view, const Ref<IOutpostCustomerService>& service);

  customers::NextState *goToDespawn = nullptr, *moveCloserToResent = nullptr;

  void Start() override;
  void OnSaveTempData() override {}
};

}  // namespace outposts

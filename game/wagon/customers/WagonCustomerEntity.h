/*
 * Holds one customer's fixed data, his figure and the flags that steer his visit. The state
 * machine and the systems don't call each other about him: one side sets a flag here and the other
 * polls it. The flags change in the order waiting, order completed, inactive, ready for despawn.
 */
#pragma once

#include <functional>

#include "engine/Math.h"
#include "game/wagon/WagonGUISettings.h"
#include "game/wagon/customers/WagonCustomerModel.h"
#include "game/wagon/furniture/WagonEntity.h"
#include "libs/base/Delegate.h"
#include "libs/base/Ref.h"

namespace wagon {

class WagonCustomerView;

// A customer who comes to the counter, waits for his order, and leaves.
class WagonCustomerEntity final : public WagonEntity {
 public:
  using FindExit = std::function<Vector3(const Vector3& from)>;

  WagonCustomerEntity(WagonCustomerModel model, Ref<WagonCustomerView> view, FindExit getDespawnPosFunc,
                      Delegate<WagonCustomerEntity&> createOrderDelegate);

  const WagonCustomerModel model;
  const Ref<WagonCustomerView> view;

  void Update();
  void Despawn();

  // ---- at the counter
  void WaitForOrder();
  bool waitForOrder() const { return _waitForOrder; }
  void SetCustomerSatisfaction(CustomerSatisfaction satisfaction);
  void OrderCompleted(bool isOrderCompletedWithScore, bool orderFullyCompleted);
  bool orderFullyCompleted() const { return _orderFullyCompleted; }

  // ---- leaving
  void Deactivate() { _active = false; }
  // False from the moment he heads for the exit. He is still updated until `readyForDespawn` is
  // true.
  bool active() const { return _active; }
  Vector3 GetDespawnPosition() const;
  void SetReadyForDespawn() { _readyForDespawn = true; }
  bool readyForDespawn() const { return _readyForDespawn; }

 private:
  FindExit _getDespawnPosFunc;
  Delegate<WagonCustomerEntity&> _createOrderDelegate;
  // Starts at the mood that has no animation, so the first change for the worse is shown.
  CustomerSatisfaction _customerSatisfaction = CustomerSatisfaction::easy;
  bool _waitForOrder = false, _orderFullyCompleted = false, _readyForDespawn = false, _active = true;
};

}  // namespace wagon

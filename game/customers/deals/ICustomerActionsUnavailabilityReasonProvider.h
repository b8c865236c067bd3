#pragma once

#include <optional>
#include <vector>

#include "core/commands/payloads/shop/CustomerEnums.h"
#include "game/customers/deals/DealEnums.h"
#include "libs/base/OrderedMap.h"

namespace customers {

// Tells a button at the counter why it is locked.
class ICustomerActionsUnavailabilityReasonProvider {
 public:
  using Action = CustomerActionType;
  virtual ~ICustomerActionsUnavailabilityReasonProvider() = default;

  // None when it may be pressed.
  virtual std::optional<UnavailabilityReason> GetUnavailabilityReason(Action action) = 0;
  bool IsActionAvailable(Action action) { return !GetUnavailabilityReason(action); }
  // For each action that was done, the actions that it locked. Nothing here calls it.
  virtual const OrderedMap<Action, std::vector<Action>>& actionsLockHistory() const = 0;
  // The action that has locked this one.
  virtual std::optional<Action> GetAlreadyDoneLockReasonAction(Action lockedAction) = 0;
};

}  // namespace customers

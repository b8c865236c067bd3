#pragma once

#include <optional>
#include <vector>

#include "core/commands/payloads/shop/CustomerEnums.h"
#include "game/customers/deals/DealEnums.h"
#include "libs/base/OrderedMap.h"

namespace customers {

// Says why an action at the counter isn't available. The buttons of the counter's window show the reason.
class ICustomerActionsUnavailabilityReasonProvider {
 public:
  using Action = CustomerActionType;
  virtual ~ICustomerActionsUnavailabilityReasonProvider() = default;

  // Returns nullopt if the action is available.
  virtual std::optional<UnavailabilityReason> GetUnavailabilityReason(Action action) = 0;
  bool IsActionAvailable(Action action) { return !GetUnavailabilityReason(action); }
  // For each action that was done: the actions that it has locked.
  virtual const OrderedMap<Action, std::vector<Action>>& actionsLockHistory() const = 0;
  // The action that has locked `lockedAction`.
  virtual std::optional<Action> GetAlreadyDoneLockReasonAction(Action lockedAction) = 0;
};

}  // namespace customers

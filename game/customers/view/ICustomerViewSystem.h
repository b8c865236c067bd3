#pragma once

#include "libs/base/Ref.h"

namespace customers {

class CustomerView;

// Updates the pathfinder in every tick of a session, and then all customers in the order in which they were
// registered.
class ICustomerViewSystem {
 public:
  virtual ~ICustomerViewSystem() = default;
  virtual void RegisterCustomer(const Ref<CustomerView>& view) = 0;
  virtual void UnregisterCustomerAndDestroy(CustomerView& view) = 0;
};

}  // namespace customers

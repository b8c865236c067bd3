#pragma once

#include "libs/base/Ref.h"

namespace customers {

class CustomerView;

// In every tick of a session it drives the pathfinder, and then all customers in the order they came.
class ICustomerViewSystem {
 public:
  virtual ~ICustomerViewSystem() = default;
  virtual void RegisterCustomer(const Ref<CustomerView>& view) = 0;
  virtual void UnregisterCustomerAndDestroy(CustomerView& view) = 0;
};

}  // namespace customers

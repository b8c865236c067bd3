#pragma once

#include <cstdint>

namespace customers {

// How many customers may deal at the counter at once; its level says so.
class ICustomerCounterLimitService {
 public:
  virtual ~ICustomerCounterLimitService() = default;
  virtual int32_t limit() const = 0;
  virtual bool HasFreeSpace() const = 0;
  virtual void TakePlace() = 0;
  virtual void FreeSpace() = 0;
};

}  // namespace customers

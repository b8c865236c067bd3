#pragma once

#include <cstdint>

namespace customers {

// Limits how many customers can be at the counter at the same time. The limit depends on the counter's level.
class ICustomerCounterLimitService {
 public:
  virtual ~ICustomerCounterLimitService() = default;
  virtual int32_t limit() const = 0;
  virtual bool HasFreeSpace() const = 0;
  virtual void TakePlace() = 0;
  virtual void FreeSpace() = 0;
};

}  // namespace customers

#pragma once

namespace payments {

class IPaymentManager {
 public:
  virtual ~IPaymentManager() = default;
  // Begins to talk to the store.
  virtual void Init() = 0;
};

}  // namespace payments

#pragma once

#include <optional>

#include "core/commands/payloads/shop/CustomerEnums.h"

namespace inventory {

// The random numbers of one customer, which the server draws in advance. They decide whether the player's
// talents work.
class IServerThrows {
 public:
  // The talent works if its chance is at least this number. Empty if the server hasn't sent the number.
  virtual std::optional<float> TryGetServerThrow(CustomerThrowsType throwsType) const = 0;

 protected:
  ~IServerThrows() = default;
};

}  // namespace inventory

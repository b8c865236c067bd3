#pragma once

#include <optional>

#include "core/commands/payloads/shop/CustomerEnums.h"

namespace inventory {

// A customer, as far as the goods care: the server has thrown the dice for the player's talents beforehand.
class IServerThrows {
 public:
  // A talent works when its chance is at least this. None when there was no such throw.
  virtual std::optional<float> TryGetServerThrow(CustomerThrowsType throwsType) const = 0;

 protected:
  ~IServerThrows() = default;
};

}  // namespace inventory

#pragma once

#include "libs/base/Ref.h"

namespace pathfinder {
class IPathAgent;
}

namespace customers {

// Customers go on unseen while the player looks at another shop.
class ICustomersHideService {
 public:
  virtual ~ICustomersHideService() = default;

  virtual bool isHidden() const = 0;
  virtual void Hide() = 0;
  // Customers who now stand in furniture step out of it.
  virtual void Show() = 0;
  virtual void OnCustomerSpawn(const Ref<pathfinder::IPathAgent>& agent) = 0;
};

}  // namespace customers

#pragma once

#include "libs/base/Ref.h"

namespace pathfinder {
class IPathAgent;
}

namespace customers {

// Makes customers invisible, for example while the player visits another shop. They keep moving.
class ICustomersHideService {
 public:
  virtual ~ICustomersHideService() = default;

  virtual bool isHidden() const = 0;
  virtual void Hide() = 0;
  // Also moves customers to the nearest free cell if the player has put furniture where they stand.
  virtual void Show() = 0;
  virtual void OnCustomerSpawn(const Ref<pathfinder::IPathAgent>& agent) = 0;
};

}  // namespace customers

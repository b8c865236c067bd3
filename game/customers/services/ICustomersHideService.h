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
  // While the customers were hidden, the player may have put furniture where some customers stand. Show moves
  // these customers to the nearest free cell.
  virtual void Show() = 0;
  virtual void OnCustomerSpawn(const Ref<pathfinder::IPathAgent>& agent) = 0;
};

}  // namespace customers

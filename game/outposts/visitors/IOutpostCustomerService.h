#pragma once

#include <string>
#include <vector>

#include "engine/Math.h"
#include "game/customisation/ICustomisationManager.h"
#include "game/inventory/InventoryItemInfo.h"
#include "libs/base/Event.h"

namespace customers {
class CustomerView;
}

namespace outposts {

// A visitor with random looks.
struct OutpostCustomerModel {
  customisation::CustomisationItems customisationItems;
  std::vector<inventory::InventoryItemInfo> inventoryItems;
  std::string color;  // or empty
  int64_t id = 0;
  std::string class_;
};

// Sends visitors to the open outpost, and controls them. They buy nothing, and exist only in the client.
class IOutpostCustomerService {
 public:
  virtual ~IOutpostCustomerService() = default;

  Event<const OutpostCustomerModel&> onCustomerSpawn;  // the scene makes the visitor's figure

  // Lets visitors come from now on.
  virtual void Init(std::vector<Vector3> entryPoints, Vector3 leavePoint, Vector3 despawnPoint) = 0;
  virtual const std::vector<Vector3>& entryPoints() const = 0;
  virtual Vector3 leavePoint() const = 0;
  virtual Vector3 despawnPoint() const = 0;

  virtual void Spawn() = 0;
  virtual void RegisterCustomerView(customers::CustomerView& view) = 0;
  virtual void UnRegisterCustomerAndDestroy(customers::CustomerView& view) = 0;
  // Removes all visitors at once, and lets no more come.
  virtual void SendAway() = 0;
};

}  // namespace outposts

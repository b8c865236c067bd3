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
  std::string color;  // the name of a ReColorPaletteColor, or empty
  int64_t id = 0;
  std::string class_;
};

// Sends visitors to the outpost where the player is. They buy nothing, and the server doesn't know them.
class IOutpostCustomerService {
 public:
  virtual ~IOutpostCustomerService() = default;

  Event<const OutpostCustomerModel&> onCustomerSpawn;  // the listener creates the visitor's figure

  // Begins to send visitors.
  virtual void Init(std::vector<Vector3> entryPoints, Vector3 leavePoint, Vector3 despawnPoint) = 0;
  virtual const std::vector<Vector3>& entryPoints() const = 0;
  virtual Vector3 leavePoint() const = 0;
  virtual Vector3 despawnPoint() const = 0;

  virtual void Spawn() = 0;
  virtual void RegisterCustomerView(customers::CustomerView& view) = 0;
  virtual void UnRegisterCustomerAndDestroy(customers::CustomerView& view) = 0;
  // Removes all visitors at once, and sends no new ones.
  virtual void SendAway() = 0;
};

}  // namespace outposts

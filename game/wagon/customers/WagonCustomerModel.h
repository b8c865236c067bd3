#pragma once

#include <string>
#include <vector>

#include "game/customisation/CustomisationItem.h"
#include "game/inventory/InventoryItemInfo.h"
#include "libs/base/Ref.h"

namespace wagon {

class WagonCustomerPoint;

// A customer of the wagon, and what he orders.
struct WagonCustomerModel {
  uint32_t uid = 0;
  std::string ident;
  float waitTime = 0, orderDelay = 0;
  std::vector<std::string> products;
  bool inHurry = false;
  int32_t score = 0;  // the sum of his products' scores and his bonus
  float walkSpeed = 0;

  // ---- chosen by the client, not by the server
  Ref<WagonCustomerPoint> stand;
  customisation::CustomisationItems customisationItems;
  std::vector<inventory::InventoryItemInfo> inventory;
  std::string color;
};

}  // namespace wagon

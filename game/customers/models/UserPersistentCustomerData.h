#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/data/CustomisationSlot.h"
#include "libs/base/Records.h"

namespace customers {

struct CustomerGear {
  int32_t slot = 0;  // the index in HeroClassTemplate::gear of the customer's class
  std::string item;
  FIELDS(slot, item)
};

struct CustomerCustomisation {
  CustomisationSlot slot = CustomisationSlot::None;
  std::string name;
  FIELDS(slot, name)
};

// A customer's looks and position, saved on the device so that they are the same after a restart.
struct UserPersistentCustomerData {
  struct Position {
    float x = 0, y = 0, z = 0;
    FIELDS(x, y, z)
  };
  struct CustomData {
    struct GamblerData {
      bool dialogShown = false;
      FIELDS(dialogShown)
    };
    GamblerData gamblerData;
    FIELDS(gamblerData)
  };

  std::optional<Position> position;
  std::vector<CustomerGear> gear;
  std::vector<CustomerCustomisation> customisation;
  std::string mainColor;
  CustomData customData;
  FIELDS(position, gear, customisation, mainColor, customData)
};

}  // namespace customers

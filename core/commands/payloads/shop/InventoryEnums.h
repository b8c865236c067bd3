#pragma once

#include "libs/base/Enums.h"

namespace payloads {

// Why an item goes into a showcase, or out of it.
ENUM(ItemActionSource, int32_t, undefined = 0, manual, craft, hero_gear, sale, reward, offer, inventory)

}  // namespace payloads

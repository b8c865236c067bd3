#pragma once

#include "libs/base/Enums.h"

namespace payloads {

// Why an item is put into a showcase, or taken out.
ENUM(ItemActionSource, int32_t, undefined = 0, manual, craft, hero_gear, sale, reward, offer, inventory)

}  // namespace payloads

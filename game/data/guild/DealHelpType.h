#pragma once

#include "libs/base/Enums.h"

namespace data {

// What a member gives for helping another.
ENUM(DealHelpType, int32_t, deal_free = 0, deal_hard, deal_ad)

}  // namespace data

#pragma once

#include "libs/base/Enums.h"

namespace data {

// How a member pays for helping another one.
ENUM(DealHelpType, int32_t, deal_free = 0, deal_hard, deal_ad)

}  // namespace data

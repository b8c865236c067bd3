#pragma once

#include "libs/base/Enums.h"

namespace payloads {

// The names of channels begin with 'g', 'c' or 'l' (clanlog).
ENUM(ChannelType, int32_t, global = 0, clan, clanlog)

// Why a message is reported.
ENUM(BanType, int32_t, spam = 0, abuse, offensive_nicke)

}  // namespace payloads

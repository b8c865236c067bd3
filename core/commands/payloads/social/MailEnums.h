#pragma once

#include "libs/base/Enums.h"

namespace payloads {

ENUM(MailStatus, int32_t, Unread = 0, Read)

// Whether the player has read a news item.
ENUM(NewsStatus, int32_t, active = 0, readed)

}  // namespace payloads

#pragma once

#include "libs/base/Enums.h"

namespace social_sdk {

// The parts of a profile that the game can request.
FLAG_ENUM(UserProperty, int32_t, NICKNAME = 1, GENDER = 2, PHOTO = 4, PHOTO_MEDIUM = 8, PHOTO_BIG = 16,
          BIRTHDAY = 32, FIRSTNAME = 64, LASTNAME = 128, PROFILE_URL = 256, LIKES = 512, EMAIL = 1024,
          EXT_ID = 2048, DEFAULT = 1535)

}  // namespace social_sdk

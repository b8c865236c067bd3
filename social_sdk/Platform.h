#pragma once

#include "libs/base/Enums.h"

namespace social_sdk {

// Where the game runs, and who distributes it. The numbers are sent to the backend.
ENUM(Platform, int32_t, UNKNOWN = 0, CANVAS = 1, EXTCANVAS = 2, IOS = 4, ANDROID = 8, WINMOBILE = 16,
     AMAZONE = 32, DESKTOP = 64)
ENUM(Distribution, int32_t, UNKNOWN = 0, NATIVE, VIBER)

constexpr bool IsMobile(Platform platform) {
  return platform == Platform::IOS || platform == Platform::ANDROID || platform == Platform::WINMOBILE ||
         platform == Platform::AMAZONE;
}
constexpr bool IsMobileOrDesktop(Platform platform) {
  return IsMobile(platform) || platform == Platform::DESKTOP;
}

}  // namespace social_sdk

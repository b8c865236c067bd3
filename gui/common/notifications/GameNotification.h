#pragma once

#include <string>
#include <string_view>

#include "core/commands/badges/GameNotificationCheckFunc.h"
#include "libs/base/Namespaces.h"
#include "libs/base/Records.h"

namespace gui {

// A reason for a badge: its key, and the check whether the badge is still needed.
struct GameNotification {
  GameNotificationCheckFunc checkFunc = GameNotificationCheckFunc::None;
  std::string pattern;

  // The key's last segment. Most checks use it as the id of the object that they check.
  std::string_view name() const { return std::string_view(pattern).substr(pattern.rfind('.') + 1); }
};

}  // namespace gui

#pragma once

#include <string>
#include <string_view>

#include "core/commands/badges/GameNotificationCheckFunc.h"
#include "libs/base/Namespaces.h"
#include "libs/base/Records.h"

namespace gui {

// Something that deserves the player's attention: its key, and the check that tells whether it still does.
struct GameNotification {
  GameNotificationCheckFunc checkFunc = GameNotificationCheckFunc::None;
  std::string pattern;

  // The key's last segment, by which most checks find their subject.
  std::string_view name() const { return std::string_view(pattern).substr(pattern.rfind('.') + 1); }
};

}  // namespace gui

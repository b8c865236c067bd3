#pragma once

#include <string>
#include <string_view>

#include "core/commands/badges/GameNotificationCheckFunc.h"
#include "libs/base/Namespaces.h"
#include "libs/base/Records.h"

namespace gui {

// A badge: its key (`pattern`), and the check that decides whether the badge is still needed.
struct GameNotification {
  GameNotificationCheckFunc checkFunc = GameNotificationCheckFunc::None;
  std::string pattern;

  // The text after the last dot of `pattern`, usually the id of an object, such as a quest.
  std::string_view name() const { return std::string_view(pattern).substr(pattern.rfind('.') + 1); }
};

}  // namespace gui

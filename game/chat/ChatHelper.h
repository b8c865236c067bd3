#pragma once

#include <optional>
#include <string_view>

#include "engine/Math.h"
#include "game/chat/GuildLogData.h"

namespace chat {

struct ChatHelper {
  static constexpr char ChatPath[] = "GUI/Chat/ChatViewItem", GuildLogPath[] = "GUI/Chat/GuildLogViewItem";

  // Reads a line of the guild's log: "join|2001". None, with an error in the log, when its kind or one of the
  // fields of that kind can't be read.
  static std::optional<GuildLogData> ParseLog(std::string_view message);
  static Color GetLogDescColor(GuildLogType logType);
};

}  // namespace chat

#pragma once

#include <optional>
#include <string_view>

#include "engine/Math.h"
#include "game/chat/GuildLogData.h"

namespace chat {

struct ChatHelper {
  static constexpr char ChatPath[] = "GUI/Chat/ChatViewItem", GuildLogPath[] = "GUI/Chat/GuildLogViewItem";

  // Reads a message of the guild's log, for example "join|2001". If the message is faulty, logs an error and
  // returns nullopt.
  static std::optional<GuildLogData> ParseLog(std::string_view message);
  static Color GetLogDescColor(GuildLogType logType);
};

}  // namespace chat

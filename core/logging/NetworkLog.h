#pragma once

#include <cstdint>
#include <string_view>

namespace core {

// Logs the messages to and from the game server, except those whose names are in the asset
// "Settings/Debug/ServerLogIgnoreList", one in each line. Secrets are masked.
class NetworkLog {
 public:
  // `cmdId` is the message's name. `raw` is the whole message in valid JSON.
  static void LogSend(std::string_view cmdId, std::string_view raw);
  static void LogReceive(std::string_view cmdId, std::string_view raw);

  // Whether messages whose name has this hash aren't logged.
  static bool Ignore(uint32_t cmdId);
};

}  // namespace core

#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace commands {

// Sends what a developer writes by hand: {"cmd_name": "xserver.sync_resources", "args": {…}}. Whatever the
// server answers comes as ordinary messages.
class RawCommandSender {
 public:
  // A text without `cmd_name` raises a JsonError.
  static void SendRawCommand(std::string_view cmd);
  // Sends the command in this file.
  static void SendCommand(const std::string& path);
  // The files that the developer menu offers.
  static std::vector<std::string> LoadCmds() { return {}; }
};

}  // namespace commands

#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace commands {

// Sends a command that a developer has written by hand: {"cmd_name": "xserver.sync_resources", "args": {…}}.
// The server's answers are handled like any other messages.
class RawCommandSender {
 public:
  // A text without `cmd_name` raises a JsonError.
  static void SendRawCommand(std::string_view cmd);
  // Sends the command in this file.
  static void SendCommand(const std::string& path);
  // Returns the files that the developer menu offers. There are none yet.
  static std::vector<std::string> LoadCmds() { return {}; }
};

}  // namespace commands

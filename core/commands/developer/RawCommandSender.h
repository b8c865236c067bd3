#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace commands {

// Sends a command that a developer has written as JSON: {"cmd_name": "xserver.sync_resources", "args": {…}}.
class RawCommandSender {
 public:
  // A text without `cmd_name` raises a JsonError.
  static void SendRawCommand(std::string_view cmd);
  // Sends the command in the file `path`.
  static void SendCommand(const std::string& path);
  // The files that the developer menu offers for SendCommand. There are none yet.
  static std::vector<std::string> LoadCmds() { return {}; }
};

}  // namespace commands

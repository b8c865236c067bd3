#pragma once

#include <optional>
#include <string>

#include "core/commands/Command.h"

namespace commands {

// A server reports an error, by itself or as the reason of a rollback.
struct RKBaseErrorCommand : Command<"xclient.error"> {
  std::string error_msg;
  std::optional<int32_t> error_code;
  std::optional<std::string> type;  // without one it is no error
  int32_t fatal = 0;                // from 1 on the game can't go on
  std::string local_key;            // of the text for the player
  FIELDS(error_msg, error_code, type, fatal, local_key)
};

// What the player is told of a server's error.
struct IRKErrorCommand {
  std::string type;
  std::string message;
  std::optional<int32_t> code;
  std::string localizedMessageKey;
};
// An error after which the client connects anew.
struct RKCommonErrorCommand : Command<"xclient.common_error">, IRKErrorCommand {};
// An error after which the client starts anew.
struct RKFatalErrorCommand : Command<"xclient.fatal_error">, IRKErrorCommand {};

// A timer that the server planned has failed there.
struct TimerPayloadData {
  std::string timer_id;
  FIELDS(timer_id)
};
struct RKGameTimerErrorCommand : RKBaseErrorCommand {
  static constexpr std::string_view COMMAND_NAME = "xclient.error.timer";
  static constexpr std::string_view ERROR_TYPE = "timer";
  TimerPayloadData payload;
  FIELDS_AFTER(RKBaseErrorCommand, payload)
};

}  // namespace commands

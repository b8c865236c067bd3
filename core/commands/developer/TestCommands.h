#pragma once

#include <optional>
#include <string>

#include "core/commands/Command.h"

// Commands for testing the servers and the connection. Only developer builds can send and receive them.
namespace commands {

void RegisterTestCommands(CommandList& list);

// Makes the server handle the request with the name `cmd_name`. `command` is the JSON text of its arguments.
struct RK_Dev_Raw_Command : Command<"xserver.dev_produce_cmd"> {
  std::string cmd_name;
  std::optional<std::string> command;
  FIELDS(cmd_name, command)
};

// Makes the server report a fatal error.
struct RKDevGoingPanicCommand : Command<"xserver.dev_going_panic"> {};
// Makes the server report an error that isn't fatal.
struct RKDevGoingThrowCommand : Command<"xserver.dev_going_throw"> {};
struct RKTestCustomTestCommand : Command<"xserver.some_shit"> {};

struct RK_Dev_BlueprintUnlockAction : Command<"xserver.dev_open_blueprint"> {
  std::string blueprint;
  FIELDS(blueprint)
};
struct RK_Dev_AddMiscItems : Command<"xserver.dev_add_misc_item"> {
  struct MiscItem {
    int32_t count = 0;
    std::string type, ident;
    FIELDS(count, type, ident)
  };
  MiscItem misc_item;
  FIELDS(misc_item)
};

// From the developer menu: ends the connection.
struct RKTestDisconnectCommand : Command<"test.Disconnect.Me"> {};
// The client ignores these three commands.
struct RKTestForceBackReadyCommand : Command<"test.ForceBackReady.Me"> {};
struct RKTestGachaCommand : Command<"xclient.dev.gacha.debug"> {};
struct RKTestIndustriesWorkCommand : Command<"xclient.industries.work"> {};

}  // namespace commands

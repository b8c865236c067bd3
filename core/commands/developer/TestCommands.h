#pragma once

#include <optional>
#include <string>

#include "core/commands/Command.h"

// Commands for testing the servers and the connection. They exist only in developer builds.
namespace commands {

void RegisterTestCommands(CommandList& list);

// Makes the server handle any request, given by its name and its arguments as JSON text.
struct RK_Dev_Raw_Command : Command<"xserver.dev_produce_cmd"> {
  std::string cmd_name;
  std::optional<std::string> command;
  FIELDS(cmd_name, command)
};

// Causes a serious error in the server.
struct RKDevGoingPanicCommand : Command<"xserver.dev_going_panic"> {};
// Causes a minor error in the server.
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

// Asks the client to disconnect.
struct RKTestDisconnectCommand : Command<"test.Disconnect.Me"> {};
// These three commands have no effect.
struct RKTestForceBackReadyCommand : Command<"test.ForceBackReady.Me"> {};
struct RKTestGachaCommand : Command<"xclient.dev.gacha.debug"> {};
struct RKTestIndustriesWorkCommand : Command<"xclient.industries.work"> {};

}  // namespace commands

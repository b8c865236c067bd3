#pragma once

#include <concepts>
#include <string_view>

#include "core/commands/SyncOrder.h"
#include "libs/base/Records.h"
#include "libs/base/TextLiteral.h"

// Commands are messages between the client and the game server, or between features of the client. The class
// of a command declares the command's name (its wire name) and fields:
//
//   // Asks the server for a piece of furniture.
//   struct RKBuyShopItemCommand : Command<"xserver.map_item_buy"> {
//     std::string template_;  // JSON key "template"
//     Placement placement;
//     FIELDS(template_, placement)
//   };
//
//   _server.SendCommandToServer(RKBuyShopItemCommand{.template_ = "shelf", .placement = {3, 4}});
//
// The names of commands to a server begin with "xserver.", those of commands from a server with "xclient.".
// Commands of both kinds must be added to the CommandList. Commands that stay in the client need neither the
// list nor FIELDS.
//
// Requests that the player pays for derive from PaidCommand. A command that must not be sent before a certain
// time has a function `bool IsReadyToSend(double serverTime) const`; all later commands wait as well.

namespace commands {

class CommandList;  // headers of commands declare functions that fill this list

template <TextLiteral name>
struct Command {
  static constexpr std::string_view COMMAND_NAME = name;
  void DescribeFields(FieldList&) {}  // replaced by a command's FIELDS
};

// Base of the commands with which the server sends the player's state after each connect. The client holds
// them back until all have arrived, and then handles them in the order of SyncOrder.
template <TextLiteral name, SyncOrder order>
struct SyncCommand : Command<name> {
  static constexpr SyncOrder SYNC_ORDER = order;
};

template <class T>
concept CommandClass = requires {
  { T::COMMAND_NAME } -> std::convertible_to<std::string_view>;
};

}  // namespace commands

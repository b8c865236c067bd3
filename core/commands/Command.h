#pragma once

#include <concepts>
#include <string_view>

#include "core/commands/SyncOrder.h"
#include "libs/base/Records.h"
#include "libs/base/TextLiteral.h"

// Commands are the messages between the client and the game server, and many of those between features of the
// client. A command's class gives its wire name and its fields:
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
// Names that begin with "xserver." are sent to a server, those with "xclient." come from one; such commands
// are added to the CommandList in the file that declares them. All others stay in the client and need neither
// the list nor FIELDS.
//
// A request that the player pays for is a PaidCommand. A command that may be sent only at a certain time has
// a function `bool IsReadyToSend(double serverTime) const`; all commands after it wait, too.

namespace commands {

class CommandList;  // each file of commands adds its commands to it

template <TextLiteral name>
struct Command {
  static constexpr std::string_view COMMAND_NAME = name;
  void DescribeFields(FieldList&) {}  // for commands without FIELDS
};

// A part of the player's state, which the server sends after each connect. These commands are held back until
// all of them have arrived, and are then handled in the order of `order`.
template <TextLiteral name, SyncOrder order>
struct SyncCommand : Command<name> {
  static constexpr SyncOrder SYNC_ORDER = order;
};

template <class T>
concept CommandClass = requires {
  { T::COMMAND_NAME } -> std::convertible_to<std::string_view>;
};

}  // namespace commands

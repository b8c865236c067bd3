#pragma once

#include <concepts>
#include <string_view>

#include "core/commands/SyncOrder.h"
#include "libs/base/Records.h"
#include "libs/base/TextLiteral.h"

// All that the client and the game server tell each other, and much of what the client's own features tell
// each other, is a command. Its class is a table: the wire name and the fields.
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
// Names that begin with "xserver." go to a server and those with "xclient." come from one; the file that
// declares them lists them. All others stay in the client and need neither a list nor FIELDS.
//
// A request that the player pays for is a PaidCommand. One that may only be sent at a certain time has a
// function `bool IsReadyToSend(double serverTime) const`; whatever is sent after it waits too.

namespace commands {

class CommandList;  // where each file of commands lists its own

template <TextLiteral name>
struct Command {
  static constexpr std::string_view COMMAND_NAME = name;
  void DescribeFields(FieldList&) {}  // none, unless the command says otherwise
};

// Part of the state that the server sends after each connect. It is held until all of it has come, and then
// has its turn by `order`.
template <TextLiteral name, SyncOrder order>
struct SyncCommand : Command<name> {
  static constexpr SyncOrder SYNC_ORDER = order;
};

template <class T>
concept CommandClass = requires {
  { T::COMMAND_NAME } -> std::convertible_to<std::string_view>;
};

}  // namespace commands

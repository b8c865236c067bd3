#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/commands/Command.h"

// The look of the player's avatar, and the items that he owns for it.
namespace payloads {

void RegisterCustomisationPayloads(CommandList& list);

// Something that an avatar wears.
struct RKSyncCustomisatonPartItem {
  std::string item;
  std::optional<std::string> color;
  double last_use = 0;  // when it was last put on
  bool hidden = false;
  FIELDS(item, color, last_use, hidden)
};

// The keys are the items that the player owns. The values aren't used.
struct RKSyncCustomisation : SyncCommand<"xclient.sync.customisation", SyncOrder::Player> {
  OrderedMap<std::string, int32_t> data;
  FIELDS(data)
};
// What the player's avatar wears. The client also dispatches this command itself, with the avatar from each
// RKSyncPlayerCommand.
struct RKSyncPlayerAvatar : SyncCommand<"xclient.sync.player_avatar", SyncOrder::Player> {
  std::vector<RKSyncCustomisatonPartItem> avatarItems;
  FIELDS(avatarItems)
};
struct RKBuyCustomisationItems : Command<"xserver.buy_customisation_items"> {
  std::vector<std::string> items;
  FIELDS(items)
};
// Everything that the player's avatar wears from now on.
struct RKUpdatePlayerAvatar : Command<"xserver.update_player_avatar"> {
  std::vector<RKSyncCustomisatonPartItem> avatar;
  FIELDS(avatar)
};

}  // namespace payloads

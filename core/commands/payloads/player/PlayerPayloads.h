#pragma once

#include <string>
#include <vector>

#include "core/commands/Command.h"
#include "core/commands/payloads/AnyRecord.h"
#include "core/commands/payloads/player/CustomisationPayloads.h"
#include "core/commands/session/RKGameSettings.h"
#include "game/data/ActionType.h"

// The player's level, slots and markers.
namespace payloads {

void RegisterPlayerPayloads(CommandList& list);

// How many dungeon runs, heroes and crafts the player may have at the same time.
struct RKCurrentSlots {
  int32_t dungeon_runs = 0, heroes = 0, craft = 0;
  FIELDS(dungeon_runs, heroes, craft)
};
struct RKSyncPlayerCommand : SyncCommand<"xclient.sync.player", SyncOrder::Player> {
  RKGameSettings settings;
  int32_t heroes_max_level = 0, max_guild_capacity = 0;
  int32_t exp = 0;
  std::optional<int32_t> level;
  RKCurrentSlots current_slots;
  std::vector<RKSyncCustomisatonPartItem> avatar;
  FIELDS(settings, heroes_max_level, max_guild_capacity, exp, level, current_slots, avatar)
};
struct RK_Dev_AddPlayerExpCommand : Command<"xserver.dev_player_receive_exp"> {
  int32_t exp = 0;
  FIELDS(exp)
};

// ---- markers: words with which the server records facts about the player

struct RKPlayerMarkersSyncCommand : SyncCommand<"xclient.sync.markers", SyncOrder::System> {
  struct MarkerGroup {
    std::vector<std::string> markers;
    FIELDS(markers)
  };
  OrderedMap<std::string, MarkerGroup> data;
  FIELDS(data)
};
struct RKPlayerMarkerAdd : Command<"xclient.markers.add"> {
  std::string marker, group;
  FIELDS(marker, group)
};
struct RKPlayerMarkerRemove : Command<"xclient.markers.remove"> {
  std::string marker, group;
  FIELDS(marker, group)
};
struct RKPlayerMarkerRemoveGroup : Command<"xclient.markers.group_remove"> {
  std::string group;
  FIELDS(group)
};

// ---- the bonuses that the player's talents give him

struct RKSyncInspectModifiersCommand : SyncCommand<"xclient.sync.inspect_modifiers", SyncOrder::General> {
  OrderedMap<std::string, std::vector<int32_t>> data;
  FIELDS(data)
};

// For developers: makes the server carry out actions, such as adding a marker (a word that records a fact) to
// the player.
struct RKDevProduceActions : Command<"xserver.dev_produce_actions"> {
  struct ActionData {
    std::string ident;  // the marker that is added or removed
    FIELDS(ident)
  };
  struct InspectModifierActionData {
    std::string type, item;
    std::vector<int32_t> value;
    FIELDS(type, item, value)
  };
  OrderedMap<ActionType, std::vector<AnyRecord>> actions;  // ActionData or InspectModifierActionData
  FIELDS(actions)
};

}  // namespace payloads

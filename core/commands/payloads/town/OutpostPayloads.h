#pragma once

#include <optional>
#include <string>

#include "core/commands/Command.h"

// The player's small shops on the global map. `is_worked` is 1 while an outpost produces resources, else 0.
namespace payloads {

void RegisterOutpostPayloads(CommandList& list);

struct OutpostResInfo {
  std::string id;
  int32_t is_worked = 0;
  std::string status;  // "open" if the player owns it
  double spawn = 0;
  double last_advertisement = 0;  // when the player last skipped time by watching an ad
  FIELDS(id, is_worked, status, spawn, last_advertisement)
};
struct RKOutpostsSync : SyncCommand<"xclient.sync.outposts", SyncOrder::Outpost> {
  std::optional<OrderedMap<std::string, OutpostResInfo>> outposts;
  FIELDS(outposts)
};
// How much of each resource every outpost has produced, according to the server.
struct RKOutpostResRecalc : Command<"xclient.outposts.recalc"> {
  OrderedMap<std::string, OrderedMap<std::string, double>> outposts;
  FIELDS(outposts)
};
struct RKOutpostClose : Command<"xclient.outposts.close"> {
  std::string outpostId;
  FIELDS(outpostId)
};
struct RKOutpostChangeWorking : Command<"xclient.outposts.change_working"> {
  std::string outposts_id;
  int32_t is_worked = 0;
  FIELDS(outposts_id, is_worked)
};

struct RKClaimOutpostResources : Command<"xserver.claim_outpost_resources"> {
  std::string outpost_id;
  FIELDS(outpost_id)
};
// Furniture blocks the way to the outpost's counter (`is_worked` 0), or no longer does (1).
struct RKOutpostChangeBlockCounter : Command<"xserver.outpost_change_working"> {
  std::string outpost_id;
  int32_t is_worked = 0;
  FIELDS(outpost_id, is_worked)
};
struct RK_Dev_OutpostSkipHour : Command<"xserver.dev_outpost_skip_hour"> {
  std::string outpost_id;
  FIELDS(outpost_id)
};

}  // namespace payloads

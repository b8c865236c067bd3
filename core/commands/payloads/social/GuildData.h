#pragma once

#include <optional>
#include <string>

#include "core/commands/LongAsText.h"
#include "core/commands/payloads/social/GuildEnums.h"
#include "libs/base/Records.h"

namespace payloads {

// How much one member has invested in one building, and how often.
struct InvestorData {
  LongAsText value;
  int32_t count = 0;
  FIELDS(value, count)

  std::string ToString() const { return std::to_string(value.number) + ":" + std::to_string(count); }
};

// The building that a guild has chosen as its goal.
struct GuildTargetBuilding {
  std::string ident;
  double cooldown = 0;  // the time from which the guild can choose another building
  FIELDS(ident, cooldown)
};

// A guild. In an update, a field that hasn't changed is none, empty or 0; an unchanged `private_` is -1.
struct GuildData {
  int64_t id = 0;
  std::string name;
  int32_t private_ = -1;  // a GuildType
  Json settings;          // the client doesn't use the settings
  uint32_t min_level = 0;
  std::string geo;
  std::optional<OrderedMap<int64_t, Rank>> members;  // by user id
  int32_t members_count = 0, members_max_count = 0;
  std::optional<GuildTargetBuilding> target_building;
  std::optional<OrderedMap<int64_t, int64_t>> helpers;
  std::optional<OrderedMap<int64_t, OrderedMap<std::string, InvestorData>>>
      investors;                                         // by user id and building
  std::optional<OrderedMap<std::string, int32_t>> town;  // the levels of the buildings in the guild's town
  FIELDS(id, name, private_, settings, min_level, geo, members, members_count, members_max_count,
         target_building, helpers, investors, town)
};

}  // namespace payloads

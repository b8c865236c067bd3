#pragma once

#include <string>
#include <variant>
#include <vector>

#include "core/commands/payloads/social/GuildEnums.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"
#include "libs/base/OrderedMap.h"

namespace guild {

ENUM(GuildRatingType, uint8_t, BlueprintsCount = 0, Helps, Tasks, TownProgress, NetWorth, Prestige)

// A member's entry in one rating.
struct LadderItemData {
  std::string name;  // empty until the server has sent it
  std::variant<int64_t, double> value;
  bool isSelf = false;
  Rank rank = Rank::leader;
  bool isPercent = false;

  std::string ToString() const;
};

// Ranks the members of the player's guild in six ratings, in the server's order.
class IGuildLadderManager {
 public:
  virtual ~IGuildLadderManager() = default;
  Event<> onRefreshFinished;  // new ratings or members' names have arrived

  // Does nothing without a guild.
  virtual void RefreshLadder() = 0;
  // The first entry of each rating. For an empty rating, it is an empty LadderItemData.
  virtual OrderedMap<GuildRatingType, LadderItemData> GetTop() const = 0;
  virtual std::vector<LadderItemData> GetRating(GuildRatingType type) const = 0;
};

}  // namespace guild

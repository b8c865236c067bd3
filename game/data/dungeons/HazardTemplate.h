#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/data/library/LibraryEntry.h"
#include "libs/base/Records.h"

namespace data {

// An obstacle in a dungeon run. Heroes can counter it, for example with one of `perks`. With `enable`, the
// hazard is active unless it is countered; with `disable`, only if it is countered.
struct HazardTemplate : LibraryEntry {
  MEMBER_ENUM(ActiveState, int32_t, enable = 0, disable)
  struct Client {
    std::string description, icon, title;
    FIELDS(description, icon, title)
  };

  ActiveState activate = ActiveState::enable;
  std::vector<std::string> perks;
  Client client;
  FIELDS(activate, perks, client)

  bool IsClosedBy(std::string_view perk) const {
    for (const std::string& known : perks)
      if (known == perk) return true;
    return false;
  }
};

}  // namespace data

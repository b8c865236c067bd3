#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/data/library/LibraryEntry.h"
#include "libs/base/Records.h"

namespace data {

// An obstacle in a run. With `enable`, the hazard is active unless the team has the right perk. With
// `disable`, the hazard is active only if the team has that perk.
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

#pragma once

#include <string>
#include <vector>

#include "game/data/heroes/HeroEnums.h"
#include "game/data/library/LibraryEntry.h"
#include "libs/base/Records.h"

namespace data {

// A hero's ability to counter certain hazards of a dungeon run.
struct PerkTemplate : LibraryEntry {
  struct Args {
    std::vector<std::string> hazards;
    FIELDS(hazards)
  };
  struct Client {
    std::string title, description, icon;
    FIELDS(title, description, icon)
  };

  PerkType type = PerkType::hazard_destroy;
  Args args;
  Client client;
  FIELDS(type, args, client)

  const std::string& iconName() const { return client.icon.empty() ? name : client.icon; }
};

}  // namespace data

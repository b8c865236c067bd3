#pragma once

#include <string>

#include "game/data/library/LibraryEntry.h"
#include "libs/base/Records.h"

namespace data {

// How the reward of a blueprint's level is shown; the level's `milestone_info` names it.
struct BlueprintVisualTemplate : LibraryEntry {
  std::string icon, l10n;
  std::string count_override;  // if there is one, it is shown instead of the level's own value
  FIELDS(icon, l10n, count_override)
};

}  // namespace data

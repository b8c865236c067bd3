#pragma once

#include <string>

#include "game/data/library/LibraryEntry.h"
#include "libs/base/Records.h"

namespace data {

// How the reward of a blueprint's level is shown. The level refers to this record by `milestone_info`.
struct BlueprintVisualTemplate : LibraryEntry {
  std::string icon, l10n;
  std::string count_override;  // if not empty, shown instead of the level's number
  FIELDS(icon, l10n, count_override)
};

}  // namespace data

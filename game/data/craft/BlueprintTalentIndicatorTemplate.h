#pragma once

#include <string>

#include "game/data/library/LibraryEntry.h"
#include "libs/base/Records.h"

namespace data {

// The badge that shows the effect of a talent.
struct BlueprintTalentIndicatorTemplate : LibraryEntry {
  std::string title, icon_mechanic, icon_effect, icon_effect_secondary;
  int32_t offset = 0;
  FIELDS(title, icon_mechanic, icon_effect, icon_effect_secondary, offset)
};

}  // namespace data
